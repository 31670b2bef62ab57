/*
 * Gallery pages present the avatar: its choice, the wardrobe in several states, and all clothes on
 * moving puppets. The window pages prepare the player's data on the studio page and then open a
 * view. The clothes pages need no window; ClothesPage lays out a grid by itself, and its
 * subclasses only name the slots to show. PictureSentPage builds on the wardrobe page and presses
 * a button in it.
 */
using System.Numerics;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Motion;
using Korvalith.Engine.Puppets;
using Korvalith.Engine.Scene;
using Korvalith.Engine.Ui;
using Korvalith.Game.Data.Progress;
using Korvalith.Game.Data.Types;
using Korvalith.Game.Profile.Avatar;
using Korvalith.Game.Profile.Avatar.Choice;
using Korvalith.Game.Profile.Avatar.Wardrobe;
using Korvalith.Game.Ui;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Gallery;

internal sealed class AvatarChoicePage : IGalleryPage
{
    public string Name => "avatar-choice";

    public void Build(Stage stage) => StudioPage.Show(stage).Resolve<IViewController>().ShowView<AvatarChooseWindowPresenter>();
}

internal class WardrobePage : IGalleryPage
{
    /// <summary>
    /// Ownership and dress are separate lists; here all that is worn is also owned, so a change to
    /// Worn should keep to these names.
    /// </summary>
    protected virtual string[] Owned { get; } =
    [
        "baseballCap_Black", "crown_Gold", "sunglasses_Pink", "suit_Purple", "skirt_Pink", "hawaiianShirt_Teal", "headphones_Gold", "watch_Black",
        "baseballCap_Box", "leatherJacket_Red",
    ];

    public virtual string Name => "wardrobe";

    protected virtual string[] Worn => ["baseballCap_Black", "hawaiianShirt_Teal", "skirt_Pink"];

    public void Build(Stage stage)
    {
        var game = StudioPage.Show(stage);
        var avatar = game.Resolve<AvatarService>();
        // Body, items, dress and name are all set before the window opens, so it finds them
        // complete.
        avatar.SetAvatarType(AvatarType.FemaleWhite);
        Array.ForEach(Owned, avatar.CreateAvatarItem);
        avatar.SetAvatarItems([.. Worn]);
        game.Resolve<PlayerModel>().SetNickName("Ace#4821");
        game.Resolve<IViewController>().ShowView<AvatarItemsPresenter>();
    }
}

/// <summary>A newcomer wears all that he has.</summary>
internal sealed class FirstWardrobePage : WardrobePage
{
    public override string Name => "wardrobe-first";

    /// <summary>
    /// With nothing here no item is created, and the basic clothes below are simply put on.
    /// </summary>
    protected override string[] Owned => [];

    protected override string[] Worn => ["tshirt_White", "jeans_Blue"];
}

/// <summary>All clothes of a slot on all bodies, each in another dance.</summary>
internal abstract class ClothesPage(string name, params string[] slots) : IGalleryPage
{
    private const int Columns = 2;

    private static readonly Vector2 Cell = new(562, 300);

    private static readonly (string Figure, string Skin, string Dance)[] Bodies =
        [("male", "White", "Dance1"), ("female", "White", "Dance2"), ("male", "Black", "Dance3"), ("female", "Black", "StudioIdle2")];

    public string Name => $"clothes-{name}";

    /// <summary>
    /// Skin names look like "UpperBody/tshirt_White", and the part before the slash is the slot.
    /// The list is read from the male figure alone but worn by all four bodies, so the female
    /// figure needs skins of the same names.
    /// </summary>
    public void Build(Stage stage)
    {
        var root = KitStage.Phone(stage);
        root.Children.Add(new Node("Wall") { Components = { new Image { Color = Palette.Violet } } }.Fill(-2000));
        var clothes = PuppetLibrary.Shipped["male"].Skins.Keys.Where(skin => slots.Contains(skin.Split('/')[0])).ToArray();
        for (var i = 0; i < clothes.Length; i++)
        {
            // The lower left corner of a cell, with rows going down from 1200. For i = 3 the
            // column is 1 and the row 1, so it is (-562 + 562, 1200 - 2 × 300) = (0, 600).
            var corner = new Vector2(-Cell.X * Columns / 2, 1200) + (new Vector2(i % Columns, -1 - (i / Columns)) * Cell);
            root.Holding(Kit.Value(TextLook.SmallNumber.Sized(24), clothes[i]).Sized(Cell.X, 30).Center(corner.X + (Cell.X / 2), corner.Y + 12));
            for (var body = 0; body < Bodies.Length; body++)
            {
                // Each body stands in the middle of its quarter of the cell: the first at 562 ×
                // 0.5 / 4, about 70, and the last at about 492.
                Add(root, Bodies[body], clothes[i], corner + new Vector2(Cell.X * (body + 0.5f) / Bodies.Length, 44));
            }
        }
    }

    private static void Add(Node root, (string Figure, string Skin, string Dance) body, string item, Vector2 feet)
    {
        var puppet = new Puppet { Data = PuppetLibrary.Shipped[body.Figure] };
        root.Children.Add(new Node(item) { LocalPosition = new Vector3(feet, 0), LocalScale = new Vector3(0.42f), Components = { puppet } });
        string[] usual = ["LowerBody/jeans_Blue", "UpperBody/tshirt_White"];
        // The usual piece of the same slot is left out, so a jacket replaces the shirt but keeps
        // the jeans, while a hat keeps both. Skin colour comes first and the shown item last.
        puppet.SetSkin([$"SkinType/{body.Skin}", .. usual.Where(worn => worn.Split('/')[0] != item.Split('/')[0]), item]);
        puppet.Play(body.Dance, loops: true);
    }
}

internal sealed class HeadClothesPage() : ClothesPage("head", "Head");

/// <summary>
/// Two slots share this page, since ClothesPage takes any number of them.
/// </summary>
internal sealed class AccessoriesPage() : ClothesPage("accessory", "Accessory", "Necklace");

internal sealed class UpperClothesPage() : ClothesPage("upper", "UpperBody");

internal sealed class LowerClothesPage() : ClothesPage("lower", "LowerBody");

/// <summary>Takes a portrait as soon as the window has opened, and says where it went.</summary>
internal sealed class PictureSentPage : IGalleryPage
{
    private const float SecondsToOpen = 1.5f;

    public string Name => "wardrobe-picture-sent";

    public void Build(Stage stage)
    {
        new WardrobePage().Build(stage);
        // The window is looked up only when the delay is over. Single throws unless exactly one is
        // there, so a window that has not come by then fails loudly.
        Tweens.Delayed(SecondsToOpen, () => stage.Root.AllInChildren<AvatarItemsPresenter>().Single().Node.Find("Capture")!.Need<Button>().Press());
    }
}

/*
 * Puts together one skin from the body, the equipped items and a held prop, and gives it to the
 * puppet. Initialize, Hold and each change of the equipment lead to UpdateClothes, which starts
 * from nothing every time, so that things taken off vanish. After Clear the figure follows the
 * wardrobe again only once Initialize is called.
 */
using Korvalith.Engine.Composition;
using Korvalith.Engine.Platform;
using Korvalith.Engine.Puppets;
using Korvalith.Engine.Scene;
using R3;

namespace Korvalith.Game.Profile.Avatar.Figure;

/// <summary>Dresses a figure in what the player's avatar wears, and again whenever that changes.</summary>
public sealed class AvatarClothView(Puppet figure) : Component
{
    public const string SkinFolderName = "SkinType";

    private readonly Skin _mainSkin = new("MainSkin");
    private readonly SerialDisposable _changes = new();
    private AvatarService _avatar = null!;
    private string _prop = "";
    private AvatarSkin _skin;

    public bool IsHolding => _prop.Length > 0;

    [Inject]
    public void Construct(AvatarService avatar)
    {
        _avatar = avatar;
        Life.Add(_changes);
    }

    public void Initialize(AvatarSkin skin)
    {
        _skin = skin;
        UpdateClothes();
        // The serial disposable drops the former subscription, so a second Initialize doesn't
        // dress the figure twice for one change.
        _changes.Disposable = _avatar.EquippedAvatarItemsChanged.Subscribe(_ => UpdateClothes());
    }

    /// <param name="prop">An instrument; empty for free hands.</param>
    public void Hold(string prop)
    {
        _prop = prop;
        UpdateClothes();
    }

    public void Clear()
    {
        _changes.Disposable = null;
        _prop = "";
    }

    private void UpdateClothes()
    {
        _mainSkin.Clear();
        // The order matters: body first, then clothes in the order they are put on, the prop last,
        // so later parts can cover earlier ones.
        Wear($"{SkinFolderName}/{_skin}");
        foreach (var id in _avatar.GetEquippedItemIds)
        {
            Wear($"{_avatar.GetAvatarItemType(id)}/{id}");
        }

        if (_prop.Length > 0)
        {
            Wear($"Prop/{_prop}");
        }

        figure.Wear(_mainSkin);
    }

    private void Wear(string name)
    {
        if (figure.Data.Skins.TryGetValue(name, out var attachments))
        {
            _mainSkin.Add(attachments);
        }
        else
        {
            PlatformLog.Warning($"Skin <{name}> wasn't found!");
        }
    }
}

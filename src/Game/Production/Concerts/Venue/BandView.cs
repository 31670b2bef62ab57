using Korvalith.Engine.Composition;
using Korvalith.Engine.Puppets;
using Korvalith.Engine.Scene;
using Korvalith.Game.Production.Managers;
using Korvalith.Game.Production.Studios;
using Korvalith.Game.Ui;
using R3;

namespace Korvalith.Game.Production.Concerts.Venue;

/// <summary>
/// Who plays beside the star: managers at work, who all are musicians at heart, or else somebody for hire. All studios raise the hype, but only
/// two find room, so those go first whom the player has just seen in the studio.
/// </summary>
public sealed class BandView(Puppet keys, Puppet guitar) : AnimationView(keys, guitar)
{
    private static readonly Musician ForKeys = new(
        "male", ["SkinType/Black", "LowerBody/jeans_Black", "UpperBody/hawaiianShirt_Pink", "Head/beanie_Teal"], "Prop/keyboard", "Play Keys");

    private static readonly Musician ForGuitar = new(
        "male", ["SkinType/White", "LowerBody/joggers_Red", "UpperBody/leatherJacket_Black", "Accessory/sunglasses_Gold"], "Prop/electric_guitar", "Play Guitar");

    private ManagerSlotService _managers = null!;
    private StudioService _studios = null!;

    [Inject]
    public void Construct(SignalBus signals, ManagerSlotService managers, StudioService studios)
    {
        (_managers, _studios) = (managers, studios);
        Life.Add(managers.StudioSlotsChanged.Merge(signals.GetStream<StudioSignals.StudioSwitched>().AsUnitObservable()).Subscribe(_ => Assemble()));
    }

    /// <summary>A guest takes the place of the keys.</summary>
    public void MakeRoom(bool hasGuest) => keys.Node.SetActive(!hasGuest);

    protected override void OnCreated() => Assemble();

    /// <summary>Everybody to the instruments.</summary>
    public void Assemble()
    {
        var team = _managers.GetManagersByStudio(_studios.ActiveStudioId);
        string[] ids = [.. _managers.ActiveManagers.Select(manager => manager.Id).OrderByDescending(team.Contains).Take(2)];
        Engage(keys, ForKeys, ids.ElementAtOrDefault(0));
        Engage(guitar, ForGuitar, ids.ElementAtOrDefault(1));
    }

    private static void Engage(Puppet figure, Musician musician, string? manager)
    {
        figure.Data = PuppetLibrary.Shipped[manager is null ? musician.Puppet : "managers"];
        figure.SetSkin(manager is null ? [.. musician.Clothes, musician.Instrument] : [manager, musician.Instrument]);
        figure.Play(musician.Animation, loops: true);
    }

    internal static Node Build(out BandView band)
    {
        var keys = new Puppet { Data = PuppetLibrary.Shipped["male"], Raycast = false };
        var guitar = new Puppet { Data = PuppetLibrary.Shipped["male"], Raycast = false };
        return new Node("Band").Sized(0, 0).Center(0, -335).With(band = new BandView(keys, guitar)).Holding(
            new Node("Keys") { LocalScale = new(0.9f) }.Sized(0, 0).Center(-360).With(keys),
            new Node("Guitar") { LocalScale = new(0.9f) }.Sized(0, 0).Center(360).With(guitar));
    }

    private sealed record Musician(string Puppet, string[] Clothes, string Instrument, string Animation);
}

using Korvalith.Engine.Scene;
using Korvalith.Engine.Settings;
using Korvalith.Game.Store.Ads;

namespace Korvalith.LocalServices.Ads;

/// <summary>The ads of a desktop: a sponsor from the label's own world shows a poster for a few seconds. Needs no network.</summary>
public sealed class SponsorBreaks(Stage stage, IPreferences preferences) : IAdMediation
{
    /// <summary>The stored setting that names a <see cref="SponsorFault"/>.</summary>
    public const string FaultKey = "SponsorFault";

    private static readonly Sponsor[] Sponsors =
    [
        new("Records", "icons/vinyl_gold"),
        new("Trumpets", "Instruments/trumpet"),
        new("Shirts", "AvatarItemsIcons/hawaiianShirt_Pink"),
        new("Hotel", "Instruments/drum_kit"),
    ];

    private int _next = Random.Shared.Next(Sponsors.Length);

    private SponsorFault Fault => Enum.TryParse<SponsorFault>(preferences.GetString(FaultKey), out var fault) ? fault : SponsorFault.None;

    public void Load(string unitId, Action<string?> onLoaded) => onLoaded(Fault == SponsorFault.NotReady ? "no sponsor" : null);

    public void Show(string unitId, Action<AdEnd> onEnded)
    {
        switch (Fault)
        {
            case SponsorFault.None:
                stage.Persistent.Children.Add(SponsorPoster.Build(Sponsors[_next++ % Sponsors.Length], () => onEnded(AdEnd.Watched)));
                break;
            case SponsorFault.Endless:
                break;
            default:
                onEnded(AdEnd.NotShown);
                break;
        }
    }
}

/*
 * Fills a card that sums up one save and offers a button to keep it. Build creates the card with
 * its four text lines and two buttons and hands out the view; Initialize then writes the save's
 * figures, shows one of the buttons and attaches the choice to it. Clear detaches the choice from
 * both buttons. The time service has to be injected before Initialize, which measures from it how
 * long ago the save was made.
 */
using System.Globalization;
using Korvalith.Engine.Composition;
using Korvalith.Engine.Scene;
using Korvalith.Engine.Ui;
using Korvalith.Game.Core.Localization;
using Korvalith.Game.Core.Timers;
using Korvalith.Game.Core.Utils;
using Korvalith.Game.Data.Utils;
using Korvalith.Game.Ui;

namespace Korvalith.Game.Profile;

/// <summary>Tells how far a save has come, with a button that picks it.</summary>
public sealed class PlayerProgressView : Component
{
    private TimeService _timeService = null!;
    private LocalizationText _lastPlayed = null!;
    private LocalizationText _maxConcert = null!;
    private LocalizationText _managers = null!;
    private LocalizationText _version = null!;
    private Button _mainButton = null!;
    private Button _otherButton = null!;

    [Inject]
    public void Construct(TimeService timeService) => _timeService = timeService;

    /// <param name="progress">The save.</param>
    /// <param name="isNewer">Whether a hasty player should end up with this one.</param>
    /// <param name="choose">Keeps it.</param>
    public void Initialize(PlayerData progress, bool isNewer, Action choose)
    {
        _version.SetFormat("version", progress.Version.ToString(CultureInfo.InvariantCulture));
        _maxConcert.SetFormat("maxConcert", progress.CompleteConcerts.Length);
        _managers.SetFormat("managersTotal", progress.Managers.Length);
        var away = TimeAway(progress);
        // The time away is measured once, before this call, while the texts are looked up whenever
        // the callback runs. The wording can therefore follow the language, but the duration stays
        // as it was at Initialize.
        _lastPlayed.SetCustom(texts => string.Format(
            CultureInfo.InvariantCulture, texts.GetText("lastPlayedAgo"), away.ToShortFormat(texts.GetText(LabelsContainer.TIME_FORMAT_KEY))));
        // Drops the choice of an earlier Initialize; otherwise one press would run both the old
        // and the new one.
        Clear();
        // Both buttons have the same size and place and differ in look, so exactly one may be
        // active: gold for the newer save, plum for the other.
        _mainButton.Node.SetActive(isNewer);
        _otherButton.Node.SetActive(!isNewer);
        (isNewer ? _mainButton : _otherButton).Click.Add(choose);
    }

    public void Clear()
    {
        _mainButton.Click.Clear();
        _otherButton.Click.Clear();
    }

    internal static Node Build(string titleKey, out PlayerProgressView view)
    {
        var lines = Kit.Column(26).Fill(20, 190, 20, 130).Holding(
            Line().Out(out LocalizationText lastPlayed),
            Line().Out(out LocalizationText maxConcert),
            Line().Out(out LocalizationText managers),
            Line().Out(out LocalizationText version));
        view = new PlayerProgressView { _lastPlayed = lastPlayed, _maxConcert = maxConcert, _managers = managers, _version = version };
        var card = Kit.Card(Surface.Card, 440, 760).Named(titleKey).Holding(
            Kit.Text(TextLook.Heading, titleKey).AcrossTop(80, 34, 20),
            lines,
            ChooseButton(ButtonLook.Gold).Out(out view._mainButton),
            ChooseButton(ButtonLook.Plum).Out(out view._otherButton));
        return card.With(view);
    }

    // The question may come under a finger that is busy with something else.
    private static Node ChooseButton(ButtonLook look)
    {
        var button = Kit.Button(look, "chooseProgressButton").Sized(360, 132).Bottom(34);
        button.Need<Button>().IsWary = true;
        return button;
    }

    private static Node Line() => Kit.Text(TextLook.Name.Sized(38), wrap: true).Sized(390, 90);

    // A save may come from a device whose clock runs ahead.
    private TimeSpan TimeAway(PlayerData progress)
    {
        var away = _timeService.RealNowDateTime - progress.Timestamp.FromUnixTime();
        // A timestamp of 0 counts as unset and gives zero, where the subtraction alone would give
        // the decades since 1970. A save stamped two hours ago gives two hours, one stamped five
        // minutes ahead gives zero.
        return Math.Abs(progress.Timestamp) < 1 || away < TimeSpan.Zero ? TimeSpan.Zero : away;
    }
}

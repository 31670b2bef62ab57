using System.Reflection;
using Korvalith.Engine.Platform;
using Korvalith.Engine.Scene;
using Korvalith.Engine.Ui;
using Korvalith.Game.Core.Localization;
using Korvalith.Game.Data.Utils;
using Korvalith.Game.Production.Concerts;
using Korvalith.Game.Ui.Screens;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Playthrough;

/// <summary>What a player sees before him and can press.</summary>
internal sealed class Hands
{
    private const int MostTries = 5;
    private const double Glance = 0.5;

    private const int SecondsBeforeConcert = 5;

    private static readonly TimeSpan BetweenTries = TimeSpan.FromSeconds(20);
    private static readonly TimeSpan Memory = TimeSpan.FromMinutes(5);

    private readonly Visit _visit;
    private readonly Diary _diary;
    private readonly IViewController _views;
    private readonly LocalizationService _texts;
    private readonly ConcertService _concerts;
    private readonly GameScreenManager _screens;
    private readonly Hand _hand;
    private readonly Dictionary<string, Tries> _tries = [];

    public Hands(Visit visit, Diary diary)
    {
        (_visit, _diary) = (visit, diary);
        (_views, _texts) = (visit.Services.Resolve<IViewController>(), visit.Services.Resolve<LocalizationService>());
        (_concerts, _screens) = (visit.Services.Resolve<ConcertService>(), visit.Services.Resolve<GameScreenManager>());
        _hand = new Hand(visit.Stage, Wait) { Glance = Glance };
    }

    /// <summary>Whether no window is in the way.</summary>
    public bool AreFree => _views.AllViewsAreClosed(ViewType.Window);

    /// <summary>A concert runs, or its curtain is still to fall.</summary>
    public bool IsOnStage => _concerts.IsConcertActive || _screens.ActiveScreenType == ScreenType.Concert;

    /// <summary>The window in front.</summary>
    public BaseView? Window => AreFree ? null : _visit.Root.AllInChildren<BaseView>().LastOrDefault(view =>
        view.IsShown && view.GetType().GetCustomAttribute<AttributeViewType>()?.ViewType == ViewType.Window);

    /// <summary>All that can be pressed on something now.</summary>
    public static Button[] ButtonsOf(Node node) => [.. node.AllInChildren<Button>().Where(button => button is { IsRunning: true, IsInteractable: true })];

    /// <summary>Taps on something, or in the middle of the screen.</summary>
    public void Touch(Node? target) => _visit.Touch(target);

    /// <summary>What the player reads there.</summary>
    public string TextOf(string id) => _texts.GetText(id);

    /// <inheritdoc cref="TextOf"/>
    public string NameOf(string id) => TextOf(id + LabelsContainer.NAME_KEY);

    /// <summary>
    /// Goes the way to something that is his. It is a fault of the game if it is still there after several tries, or if a window on the way
    /// closes by itself.
    /// </summary>
    /// <param name="what">The same for the same thing.</param>
    /// <param name="way">Begins with a tab. While that is closed, nothing behind it is open to the player yet.</param>
    public bool Fetch(string what, params string[] way)
    {
        if (!AreFree || IsOnStage || IsConcertNear || (_tries.TryGetValue(what, out var tries) && _diary.Played < tries.Last + BetweenTries) || _hand.Press(way[0]) is not null)
        {
            return false;
        }

        var obstacle = _hand.Follow(way[1..]);
        var count = tries is not null && _diary.Played < tries.Last + Memory ? tries.Count + 1 : 1;
        _tries[what] = new(count, _diary.Played);
        if (count == MostTries || (obstacle is not null && _hand.HasLostWindow))
        {
            PlatformLog.Error($"The player can't get {what}: {obstacle ?? "nothing happens"}");
        }

        return obstacle is null;
    }

    /// <summary>Presses what the player sees, if he can.</summary>
    public bool Press(string step) => _hand.Press(step) is null;

    /// <summary>The player goes nowhere now: he would miss its first seconds.</summary>
    private bool IsConcertNear => _concerts.IsNear(SecondsBeforeConcert);

    private void Wait(double seconds)
    {
        for (; seconds > 0.001; seconds -= Visit.Frame)
        {
            _visit.Advance();
            _diary.Pass(TimeSpan.FromSeconds(Visit.Frame), hasChoice: true);
        }
    }

    private sealed record Tries(int Count, TimeSpan Last);
}

using System.Text.RegularExpressions;
using Korvalith.Engine.Composition;
using Korvalith.Engine.Platform;
using Korvalith.Game.Core.Timers;
using Korvalith.Game.Data.Progress;
using Korvalith.Game.Production.Wallet;
using Korvalith.Game.Tutorial;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Playthrough.Whims;

/// <summary>Looks over the random player's shoulder, and keeps each kind of fault once, with what led to it.</summary>
internal sealed partial class Watch(string who) : IPlatformLog
{
    private const int Memory = 25;
    private const int MostPressesInAWindow = 250;
    private const int MostSecondsAway = 5;
    private const int MostUnanswered = 60;
    private const int MostPressesInALesson = 1500;

    private static readonly string[] Expected =
    [
        // There are no speakers here, and a desktop has none of the services that those keys open.
        "AudioHolder not found", "SDK key for",

        // The player's own whims and misfortunes. A sign-in that ran out is renewed, and purchases don't wait for it.
        "is failed because of UserCancelled", "is failed because of PaymentDeclined", "is failed because of Deferred", "PurchasingUnavailable",
        "The receipt is not from the store", "DIDN'T PASS VALIDATION", "The sign-in is missing or out of date", "Ads failed!", "no sponsor",

        // What a lesson was about to point at was replaced meanwhile, and the lesson goes on without, or lets go of whoever left the concert.
        "with path CollectButton", "invalid rect data, skipping", "what the lesson points at has gone",

        // An offer may end while its purchase is under way. The goods come all the same.
        "model is null when trying set purchased",

        // A short event was over before the player came back.
        "There is no such board",
    ];

    private readonly Lock _gate = new();
    private readonly Queue<string> _last = [];
    private readonly Dictionary<string, string> _faults = [];
    private readonly HashSet<string> _seen = [];
    private readonly Dictionary<string, int> _standing = [];
    private IContainer _game = null!;
    private PlayerData? _saved;
    private string? _lesson;
    private int _unanswered;

    public int Presses { get; private set; }

    /// <summary>Nothing that the player does leads on; only a new start could.</summary>
    public bool IsStuck { get; private set; }

    /// <summary>The views that opened.</summary>
    public IReadOnlySet<string> Seen => _seen;

    /// <summary>Each with the way there.</summary>
    public IReadOnlyCollection<string> Faults => _faults.Values;

    public void Meet(IContainer game)
    {
        var signals = game.Resolve<SignalBus>();
        signals.Subscribe<ViewSignals.Shown>(view => _seen.Add(view.ViewName));
        signals.Subscribe<ProgressSignals.SavePlayerData>(saved => _saved = saved.PlayerData);
        signals.Subscribe<ProgressSignals.LoadPlayerData>(loaded => Compare(signals, loaded.PlayerData));
    }

    public void Follow(Visit visit)
    {
        _game = visit.Services;
        IsStuck = false;
        _unanswered = 0;
        _standing.Clear();
    }

    /// <param name="isAnswered">Whether there was anything to press.</param>
    public void IsAnswered(bool isAnswered)
    {
        _unanswered = isAnswered ? 0 : _unanswered + 1;
        if (_unanswered > MostUnanswered)
        {
            IsStuck = true;
            Report("nothing can be pressed", "");
        }
    }

    /// <summary>The next start won't find what was saved last.</summary>
    public void ForgetSave() => _saved = null;

    public void Press(string what)
    {
        Presses++;
        Note(what);
    }

    public void Note(string what)
    {
        lock (_gate)
        {
            _last.Enqueue($"{Presses}: {what}");
            if (_last.Count > Memory)
            {
                _last.Dequeue();
            }
        }
    }

    public void Look()
    {
        var wallet = _game.Resolve<CurrencyService>();
        foreach (var type in Enum.GetValues<CurrencyType>())
        {
            if (wallet.GetCurrency(type) < Currency.Zero)
            {
                Report($"the balance of {type} is {wallet.GetCurrency(type)}", "");
            }
        }

        LookForWaysOut();
    }

    public void Info(string line)
    {
    }

    public void Warning(string line) => Hear("warning", line);

    public void Error(string line) => Hear("error", line);

    private void LookForWaysOut()
    {
        var views = _game.Resolve<IViewController>();
        _lesson = _game.Resolve<TutorialService>().ActiveTutorialId;
        var standing = _lesson is { } lesson ? [lesson] : views.ShownViews(ViewType.Window).Select(view => view.Name).ToList();
        if (_lesson is null && _game.Resolve<TimeService>().IsGameOnPause.Value)
        {
            standing.Add("the paused game");
        }

        Array.ForEach([.. _standing.Keys.Except(standing)], gone => _standing.Remove(gone));
        foreach (var name in standing)
        {
            _standing.TryAdd(name, Presses);
            if (Presses - _standing[name] > (_lesson is null ? MostPressesInAWindow : MostPressesInALesson))
            {
                IsStuck = true;
                Report($"no press leads out of {name}", string.Join(", ", standing));
            }
        }
    }

    private void Compare(SignalBus signals, PlayerData loaded)
    {
        if (_saved is { } saved && saved.Version == loaded.Version)
        {
            Compare("file", saved, loaded);
            var again = new PlayerData();
            signals.Fire(new ProgressSignals.SavePlayerData(again));

            // What time alone changes is no fault.
            if (again.Timestamp - loaded.Timestamp < MostSecondsAway * 1000)
            {
                Compare("game", loaded, again);
            }
        }
    }

    private void Compare(string where, PlayerData before, PlayerData after)
    {
        foreach (var (name, details) in SavedProgress.Compare(before, after))
        {
            Report($"{name} changes in the {where}", details);
        }
    }

    private void Hear(string level, string line)
    {
        var text = Stamp().Replace(line, "");
        if (Array.Exists(Expected, text.Contains))
        {
            return;
        }

        Report($"{level}: {(text.Length > 200 ? text[..200] : text)}", text);
    }

    [GeneratedRegex(@"^\[\d+/\d+/\d+ [\d:]+\]")]
    private static partial Regex Stamp();

    private void Report(string fault, string details)
    {
        lock (_gate)
        {
            _faults.TryAdd(fault, $"{fault}\n  {who}, press {Presses}{(_lesson is null ? "" : $", lesson {_lesson}")}\n  {details}\n  {string.Join("\n  ", _last)}");
        }
    }
}

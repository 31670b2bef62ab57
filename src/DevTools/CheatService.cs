/*
 * Lets a developer change a running game through held keys, drawn circles and direct calls. With
 * the developers' switches on, the constructor builds two tables of key cheats and Initialize
 * hooks Step to the frames; with them off the tables are empty and no frame is followed, though
 * the public methods still answer callers such as Cheats. Step picks at most one cheat a frame and
 * hands it to Run, which may want a second press, then passes the pointer to Follow, whose
 * finished gesture asks for CheatPanel. While any owner holds a lock, as the open panel does, the
 * keys are ignored but the gesture is still followed.
 */
using System.Numerics;
using System.Text.Json;
using Korvalith.Engine.Composition;
using Korvalith.Engine.Input;
using Korvalith.Engine.Platform;
using Korvalith.Engine.Scene;
using Korvalith.Engine.Settings;
using Korvalith.Game.Core.Logging;
using Korvalith.Game.Core.Signals;
using Korvalith.Game.Data.Json;
using Korvalith.Game.DevTools;
using Korvalith.Game.Production.Concerts;
using Korvalith.Game.Production.Managers;
using Korvalith.Game.Production.Prestige;
using Korvalith.Game.Production.Studios;
using Korvalith.Game.Production.Wallet;
using Korvalith.Game.Profile.Avatar;
using Korvalith.Game.Tutorial;
using Korvalith.Game.Ui;
using Korvalith.Game.Ui.Effects;
using Korvalith.Game.Ui.Presentation;
using Korvalith.Game.Ui.Screens;

namespace Korvalith.DevTools;

/// <summary>
/// The developer's hands in a running game. Keys and the circles that open the panel work only while the developers' switches are on; text
/// fields take their keys for themselves.
/// </summary>
public sealed class CheatService : IInitializable, IDisposable
{
    private const string PlayerDataDocument = "cheat_player_data.json";
    private const float SecondsToConfirm = 3;
    private const double SecondsBeyondAnyConcert = 10_000;

    private static readonly Currency _currencyAmount = new(1_000_000_000);
    /// <summary>
    /// Beyond the range of long, about 9.2 × 10^18, but still within ulong; one more zero would no
    /// longer compile as an integer literal.
    /// </summary>
    private static readonly Currency _currencyHype = new(10_000_000_000_000_000_000);

    private readonly SignalBus _signals;
    private readonly CurrencyService _currencies;
    private readonly GameScreenManager _screens;
    private readonly ConcertService _concerts;
    private readonly AvatarItemInventory _clothes;
    private readonly ViewConfig _views;
    private readonly IDocuments _documents;
    private readonly Stage _stage;
    private readonly DebugSettings? _settings;
    /// <summary>
    /// A set and not a counter, because CheatPanel.Open locks again at each change of tab while
    /// Close lets go once. Three calls of Open leave one entry, and a single Remove frees the keys.
    /// </summary>
    private readonly HashSet<object> _locks = [];
    private readonly CircleGesture _gesture = new();
    private readonly KeyCheat[] _continiousCheats;
    private readonly KeyCheat[] _oneTimeCheats;
    private IDisposable? _frames;
    private KeyCheat? _toConfirm;
    /// <summary>
    /// Counts down in seconds on every frame, also when nothing waits, so it may be far below zero;
    /// it means something only together with _toConfirm.
    /// </summary>
    private float _timeToConfirm;

    public CheatService(
        SignalBus signals,
        CurrencyService currencies,
        GameScreenManager screens,
        ConcertService concerts,
        AvatarItemInventory clothes,
        ViewConfig views,
        IDocuments documents,
        Stage stage,
        DebugSettings? settings = null)
    {
        _signals = signals;
        _currencies = currencies;
        _screens = screens;
        _concerts = concerts;
        _clothes = clothes;
        _views = views;
        _documents = documents;
        _stage = stage;
        // Settings that are switched off are kept as null, so the rest of the class needs only a
        // null check to know whether the switches are on.
        _settings = settings is { IsDebugSettingsEnabled: true } ? settings : null;
        _continiousCheats = _settings is null ? [] : [new KeyCheat(() => TapOnHold(ignoreTimer: true), "continuous tap", ConsoleKey.B)];
        // Must stay below the assignment of _signals: the table holds method groups such as
        // _signals.Fire, which take their target when the table is built and not when the key is
        // pressed.
        _oneTimeCheats = _settings is null ? [] : OneTimeCheats();
    }

    /// <summary>
    /// Step runs only when there are settings, which is what lets Follow read _settings without a
    /// check.
    /// </summary>
    public void Initialize() => _frames = _settings is null ? null : _stage.On(FramePhase.Streams, Step);

    public void Dispose() => _frames?.Dispose();

    /// <summary>Keeps the keys from cheating while somebody needs them, until each who asked for it has let go.</summary>
    public void SetLockCheatKeys(object owner, bool isLocked)
    {
        if (isLocked)
        {
            _locks.Add(owner);
        }
        else
        {
            _locks.Remove(owner);
        }
    }

    /// <summary>Nothing while the switches are off.</summary>
    public IReadOnlyList<KeyCheat> GetKeyCheats() => [.. _oneTimeCheats, .. _continiousCheats];

    public void AddCurrency(CurrencyType type) => _currencies.AddWalletCurrency(type, _currencyAmount);

    public void RemoveCurrency(CurrencyType type) => _currencies.TakeWalletCurrency(type, _currencyAmount);

    public void SkipConcertTimer() => _concerts.FastForwardTimer();

    /// <summary>
    /// Adds the whole target on top of the progress already made, so it suffices however little the
    /// concert has gathered.
    /// </summary>
    public void CompleteConcert() => _concerts.AddHypeToConcertProgress(_concerts.TargetConcertProgress);

    /// <summary>
    /// Pushes the concert's clock 10,000 seconds on, which ends it only as long as no concert is
    /// given more time than that.
    /// </summary>
    public void FailConcert() => _concerts.AddDeltaTime(SecondsBeyondAnyConcert);

    /// <summary>
    /// Does nothing on screens other than the concert and the studio. B passes true again and again
    /// while it is held; N passes false once for a press.
    /// </summary>
    public void TapOnHold(bool ignoreTimer)
    {
        switch (_screens.ActiveScreenType)
        {
            case ScreenType.Concert:
                _signals.Fire(new ConcertSignals.ScreenTapRequest(ignoreTimer));
                break;
            case ScreenType.Studio:
                _signals.Fire(new StudioSignals.ScreenTapRequest(ignoreTimer));
                break;
        }
    }

    /// <param name="ids">All there are when there are none here.</param>
    public void AddAvatarItems(params string[] ids)
    {
        // Walks the settings and not the ids, so an unknown id is passed over in silence and one
        // given twice is asked for once.
        foreach (var item in _clothes.GetCopyOfSettings().Where(item => ids.Length == 0 || ids.Contains(item.Id)))
        {
            _signals.Fire(new AvatarSignal.ApplyAvatarItemRequest { Param = item.Id });
        }
    }

    public void ResetProgress() => _signals.Fire<ProgressSignals.ResetPlayerData>();

    public void TestFX()
    {
        if (_views.GetCurrencyInfo(CurrencyType.Cash) is { } cash)
        {
            _signals.RunEffectCurrencyAmount("Test Test Test Test", cash, new Vector3(-1.75f, 2.91f, 99), 0, FXLayer.Screen, 80);
        }
    }

    /// <summary>Keeps the present progress beside the player's own, as plain text to read and edit.</summary>
    public void SavePlayerData(PlayerData document)
    {
        // The signal goes first because its listeners get the document to fill: Cheats hands in a
        // blank one, and writing it before the signal would keep blank progress.
        _signals.Fire(new ProgressSignals.SavePlayerData(document));
        _documents.WriteReadable(PlayerDataDocument, GameJson.Write(document));
        new Log().PlayerData().Custom("Cheat").Custom("Saved").PrintLog();
    }

    /// <summary>Goes on from the kept progress.</summary>
    /// <returns>None when there isn't any, which the log explains.</returns>
    public PlayerData? LoadPlayerData()
    {
        if (ReadPlayerData() is not { } document)
        {
            return null;
        }

        // The data is replaced before the screen is chosen and the updates are announced; the
        // other way round, listeners would refresh from the old progress.
        _signals.Fire(new ProgressSignals.ReplacePlayerData(document, isLocal: true));
        _signals.Fire(new SignalsToView.SelectScreenRequest(ScreenType.Studio));
        _signals.Fire<ConcertSignals.ConcertUpdated>();
        _signals.Fire<StudioSignals.StudioUpdated>();
        _signals.Fire<ManagerSignals.ExpirienceChanged>();
        _signals.Fire<PrestigeSignals.ItemPurchased>();
        return document;
    }

    /// <inheritdoc cref="LoadPlayerData"/>
    public PlayerData? ReadPlayerData()
    {
        if (_documents.ReadEdited(PlayerDataDocument) is not { } text)
        {
            PlatformLog.Error("File doesn't exist");
            return null;
        }

        new Log().PlayerData().Custom("Cheat").Custom($"Loaded {text.Length} characters").PrintLog();
        return ParsePlayerData(text);
    }

    /// <summary>
    /// Gives null for empty text, for JSON that yields no object and for JSON that can't be read,
    /// each with its own line in the log. Exceptions other than JsonException go on to the caller.
    /// </summary>
    public static PlayerData? ParsePlayerData(string text)
    {
        if (text.Length == 0)
        {
            PlatformLog.Error("Json is null");
            return null;
        }

        try
        {
            if (GameJson.Read<PlayerData>(text) is { } document)
            {
                return document;
            }

            PlatformLog.Error("Player data is null");
        }
        catch (JsonException problem)
        {
            PlatformLog.Error($"[Cheat] deserialize error: {problem.Message}");
        }

        return null;
    }

    /// <summary>
    /// The order of keys within a combination doesn't matter, since Step only asks that all of them
    /// are down. Combinations may contain one another, as C and C with minus do, because the longer
    /// one wins.
    /// </summary>
    private KeyCheat[] OneTimeCheats() =>
    [
        new(() => _currencies.AddBufferCurrency(CurrencyType.Inspiration, _currencyHype), "add inspiration", ConsoleKey.Q),
        new(() => TapOnHold(ignoreTimer: false), "one tap", ConsoleKey.N),
        new(SkipConcertTimer, "skip time to concert", ConsoleKey.W),
        new(() => AddCurrency(CurrencyType.Cash), "add cash", ConsoleKey.C),
        new(() => AddCurrency(CurrencyType.Hard), "add gold", ConsoleKey.H),
        new(() => AddCurrency(CurrencyType.Prestige), "add prestige", ConsoleKey.P),
        new(() => AddCurrency(CurrencyType.Talent), "add talent", ConsoleKey.T),
        new(_signals.Fire<TutorialSignals.CompleteCurrent>, "complete current tutorial", ConsoleKey.S),
        new(() => AddAvatarItems(), "add all avatar clothes", ConsoleKey.A),
        new(() => RemoveCurrency(CurrencyType.Cash), "remove cash", ConsoleKey.C, ConsoleKey.OemMinus),
        new(ResetProgress, "reset progress", ConsoleKey.R) { AsksFirst = true },
        new(_signals.Fire<PrestigeSignals.PrestigeResetRequest>, "prestige reset", ConsoleKey.P, KeyCheat.LeftShift) { AsksFirst = true },
        new(TestFX, "test FX", ConsoleKey.Y),
        new(CompleteConcert, "Complete current concert", KeyCheat.LeftControl, ConsoleKey.W),
        new(FailConcert, "Fail current concert", KeyCheat.LeftControl, ConsoleKey.S),
    ];

    private void Step(float seconds)
    {
        _timeToConfirm -= seconds;
        // On a frame in which a pointer button goes down or up, no key cheat runs, just as when
        // somebody holds a lock.
        if (_locks.Count == 0 && !Array.Exists(Enum.GetValues<PointerButton>(), Clicks))
        {
            // Of several whose keys are held, the one that asks for the most is meant.
            var candidates = _stage.Keyboard.AnyPressed ? _oneTimeCheats : _continiousCheats;
            // With left Control and W held, both "skip time to concert" (one key) and "Complete
            // current concert" (two keys) fit, and the second runs. Between equal lengths the
            // earlier in the table wins; when none fits, MaxBy gives null and nothing runs.
            if (candidates.Where(cheat => Array.TrueForAll(cheat.Combination, _stage.Keyboard.IsDown)).MaxBy(cheat => cheat.Combination.Length) is { } meant)
            {
                _stage.Guard(() => Run(meant));
            }
        }

        Follow(_stage.Pointers);
    }

    private bool Clicks(PointerButton button) => _stage.Pointers.WasButtonPressed(button) || _stage.Pointers.WasButtonReleased(button);

    private void Run(KeyCheat cheat)
    {
        // A first press of R starts three seconds and only shows the message. A second press after
        // two seconds finds about one left and goes through; after four it finds less than zero
        // and asks anew. Pressing another cheat that asks first moves the wait to that one.
        if (cheat.AsksFirst && (_toConfirm != cheat || _timeToConfirm <= 0))
        {
            (_toConfirm, _timeToConfirm) = (cheat, SecondsToConfirm);
            _signals.RunEffectMessage(FontType.WhiteBlackOutlineGlow, FXLayer.Screen, null, $"{cheat.Keys} again: {cheat.Description}", Palette.Coral, 70);
            return;
        }

        // Any cheat that runs clears the wait, so a pending reset has to be asked for from the
        // beginning after another cheat came between.
        _toConfirm = null;
        cheat.Action();
    }

    private void Follow(Pointers pointer)
    {
        // Called on every frame, locked or not. A pointer that is up lifts the gesture each time,
        // and a wanted number of circles below one keeps the gesture from being fed at all, so the
        // panel then can't be drawn open.
        if (!pointer.IsDown)
        {
            _gesture.Lift();
        }
        else if (_settings!.GetOpenCheatsCircleNumbers() is >= 1 and var wanted && _gesture.Move(pointer.Position, _stage.CanvasSize, wanted))
        {
            _signals.Fire<OpenCheatPanel>();
        }
    }
}

using Korvalith.Game.Analytics;
using Korvalith.Game.Analytics.Events;
using Korvalith.Game.Backend.Client;
using Korvalith.Game.Backend.Messages;
using R3;

namespace Korvalith.Game.Events.ShortTerm;

/// <summary>
/// The score on the board only grows. It is written as a whole, one write at a time, and only once the board has told what it holds;
/// discs stay in the buffer until the board is seen to have counted them.
/// </summary>
public sealed partial class STEventService
{
    private const int KnownContests = 4;

    private static readonly TimeSpan SendingWindow = TimeSpan.FromSeconds(2);

    // A clock that is wrong for a while ends a contest before its time.
    private readonly List<STEventData> _known = [];
    private readonly Subject<Unit> _discsAdded = new();
    private readonly Subject<Unit> _progressUpdated = new();
    private readonly Subject<Unit> _leaderboardChanged = new();
    private readonly ReactiveProperty<bool> _isLeaderboardUpdating = new();
    private LeaderBoardUserData<UserData> _selfUser = new();
    private Currency? _boardScore;
    private Currency _earnedUnseen;
    private Currency _unreported;
    private bool _isWriting;
    private bool _isWriteDue;

    // Whose discs these are, over restarts as well.
    private string? _discsEventId;

    /// <summary>The first hundred, the best first.</summary>
    public IReadOnlyList<LeaderBoardUserData<UserData>> TopUsers { get; private set; } = [];

    /// <summary>Counts from 0; -1 without a place.</summary>
    public int UserRanking => _selfUser.Rank;

    /// <summary>Discs that the board hasn't counted yet.</summary>
    public Currency DiscsOfflineBuffer { get; private set; }

    public Currency CurrentDiscsProgress => (_boardScore ?? wallet.GetCurrency(CurrencyType.STDisk)) + DiscsOfflineBuffer;

    public Observable<Unit> ProgressUpdatedUnitObservable => _progressUpdated;

    public Observable<Unit> LeaderboardChangedUnitObservable => _leaderboardChanged;

    public ReadOnlyReactiveProperty<bool> IsLeaderboardUpdating => _isLeaderboardUpdating;

    /// <summary>Discs count at once; the board hears of them a little later, of many at a time.</summary>
    public void AddDiscs(Currency discs)
    {
        if (CanParticipateInEvent && IsEventActivePhase && _lastEvent is not null)
        {
            CountDiscs(discs);
            _discsAdded.OnNext(Unit.Default);
        }
    }

    /// <summary>Adds the discs and writes the total; without any it renews the player's card on the board.</summary>
    public void TrySendDiscs(Currency discs)
    {
        if (_lastEvent is null)
        {
            return;
        }

        if (!discs.IsZero())
        {
            CountDiscs(discs);
        }

        _isWriteDue = true;
        WriteScore();
    }

    /// <summary>Tries again to bring in what the board hasn't counted.</summary>
    public void SendKeptDiscs()
    {
        if (!DiscsOfflineBuffer.IsZero())
        {
            TrySendDiscs(Currency.Zero);
        }
    }

    /// <param name="callback">Runs after the answer; never when a read is under way already.</param>
    public void UpdateLeaderboardScoreData(Action? callback = null)
    {
        if (_isLeaderboardUpdating.Value || CurrentEvent is not { } asked)
        {
            return;
        }

        _isLeaderboardUpdating.Value = true;
        backend.GetSTELeaderScoreData(asked.EventId, board =>
        {
            if (board is not null && CurrentEvent?.EventId == asked.EventId)
            {
                ReadBoard(board);
            }

            _isLeaderboardUpdating.Value = false;
            callback?.Invoke();
            WriteScore();
        });
    }

    /// <summary>The player's own row; made up while the board has none.</summary>
    public LeaderBoardUserData<UserData> GetSelfUserData() => _selfUser.UserData is not null ? _selfUser : new()
    {
        Id = _selfUser.Id,
        Rank = -1,
        Score = (long)CurrentDiscsProgress.ToDouble(),
        UserData = leaderBoard.GetLeaderboardSelfUserData(),
    };

    public void SaveToPlayerState(PlayerData playerData)
    {
        (playerData.DiscsOfflineBuffer, playerData.DiscsEventId) = (DiscsOfflineBuffer.ToDouble(), _discsEventId);
        playerData.KnownSTEvents = [.. _known];
    }

    /// <summary>The running challenge is looked up anew, for its model belongs to the progress.</summary>
    public void LoadFromPlayerState(PlayerData playerData)
    {
        _lastEvent = null;
        SetCurrentEvent(null);
        DiscsOfflineBuffer = new Currency(playerData.DiscsOfflineBuffer);
        _discsEventId = playerData.DiscsEventId ?? playerData.STEvents.MaxBy(contest => contest.EventStartTime)?.EventId;
        _known.Clear();
        _known.AddRange(playerData.KnownSTEvents);
        _boardScore = null;
        _earnedUnseen = Currency.Zero;
    }

    private STEventData? FindKnown(string eventId) => _known.Find(contest => contest.EventId == eventId);

    private void RememberContest()
    {
        if (Array.Find(inventory.GetCurrentData(), contest => contest.EventId == _discsEventId) is { } left)
        {
            left.Discs = CurrentDiscsProgress.ToDouble();
            _known.RemoveAll(contest => contest.EventId == left.EventId);
            _known.Add(left);
            _known.RemoveRange(0, Math.Max(0, _known.Count - KnownContests));
        }
    }

    private void CountDiscs(Currency discs)
    {
        DiscsOfflineBuffer += discs;
        _unreported += discs;
        _earnedUnseen += _boardScore is null ? discs : Currency.Zero;
        _progressUpdated.OnNext(Unit.Default);
    }

    private void ForgetDiscs()
    {
        _boardScore = null;
        DiscsOfflineBuffer = _earnedUnseen = _unreported = Currency.Zero;
        (_selfUser, TopUsers, _isWriteDue) = (new(), [], false);
        wallet.SetWalletCurrency(CurrencyType.STDisk, Currency.Zero);
        _progressUpdated.OnNext(Unit.Default);
    }

    private void WriteScore()
    {
        if (!_isWriteDue || _isWriting || _boardScore is null || CurrentEvent is not { } written)
        {
            return;
        }

        (_isWriting, _isWriteDue) = (true, false);
        var reported = _unreported;
        backend.SendSTEventScore(written.EventId, (long)CurrentDiscsProgress.ToDouble(), leaderBoard.GetLeaderboardSelfUserData(), isDone =>
        {
            _isWriting = false;
            if (isDone && CurrentEvent?.EventId == written.EventId)
            {
                _unreported -= reported;
                signals.Fire(new AnalyticsSignals.SendEventRequest(new EarnedDiscsEvent(written.EventId, (int)reported.ToDouble())));
                UpdateLeaderboardScoreData();
            }
        });
    }

    private void ReadBoard(LeaderBoardData<UserData> board)
    {
        var self = board.LeaderBoardUserSelf;
        var top = board.LeaderBoardUserDataArray.Where(entry => entry.Score > 0).OrderByDescending(entry => entry.Score).ToArray();
        for (var place = 0; place < top.Length; place++)
        {
            top[place].Rank = place;
            if (top[place].Id == self.Id)
            {
                self.Rank = place;
            }
        }

        (TopUsers, _selfUser) = (top, self);
        CountScore(new Currency(self.Score));
        _leaderboardChanged.OnNext(Unit.Default);
    }

    /// <summary>What the board lacks of the player's total stays in the buffer.</summary>
    private void CountScore(Currency score)
    {
        var known = CurrentDiscsProgress - _earnedUnseen;
        var total = Currency.ClampMin(known, score) + _earnedUnseen;
        _boardScore = score;
        _earnedUnseen = Currency.Zero;
        DiscsOfflineBuffer = total - score;
        wallet.SetWalletCurrency(CurrencyType.STDisk, score);
        _progressUpdated.OnNext(Unit.Default);
    }
}

using Korvalith.Engine;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Platform;
using Korvalith.Engine.Ui;
using Korvalith.Game.Core.Timers;
using Korvalith.Game.Data.Progress;
using Korvalith.Game.Production.Concerts;
using Korvalith.Game.Production.Offline;
using Korvalith.Game.Production.Wallet;
using Korvalith.Game.Store.Ads;
using Korvalith.Game.Tutorial;
using Korvalith.Playthrough.Whims;

namespace Korvalith.Playthrough;

/// <summary>
/// Lets a player walk away from the running game in the middle of everything, evening after evening, and counts what the nights bring. His
/// own progress doesn't hear of them.
/// </summary>
internal sealed class Nights : IDisposable
{
    // The longest that the game takes in one piece.
    private const float Frame = 0.25f;

    // A start takes a moment, and seconds are paid whole.
    private const double Fair = 0.999;

    private const int Bedtime = 20;
    private const int EveningsOfFirstHour = 20;

    private static readonly TimeSpan Length = TimeSpan.FromHours(8);
    private static readonly TimeSpan LastGlance = TimeSpan.FromMinutes(2);
    private static readonly TimeSpan Morning = TimeSpan.FromMinutes(1);

    private readonly PlayOptions _options;
    private readonly Calendar _calendar;
    private readonly string _folder = PlayerFolder.Create();
    private int _evenings;

    public Nights(PlayOptions options) => (_options, _calendar) = (options, new Calendar(options.Month, options.Day));

    private enum Way
    {
        Closed,
        Awake,
        Asleep,
        Minimised,
    }

    /// <returns>Whether no night was bad.</returns>
    public static bool Run(PlayOptions options, TextWriter output)
    {
        using var nights = new Nights(options);
        var bad = 0;
        for (var evening = 0; evening < options.Nights; evening++)
        {
            nights.Live();
            foreach (var night in nights.FindBadNights(hasAds: true).Concat(nights.FindBadNights(hasAds: false)))
            {
                output.WriteLine(night);
                bad++;
            }
        }

        output.WriteLine($"{options.Nights} evenings, {bad} bad nights");
        return bad == 0;
    }

    public void Dispose() => Directory.Delete(_folder, recursive: true);

    /// <summary>Plays until the next evening. The first ones lie in the first hour, the others a day apart.</summary>
    private void Live()
    {
        var isFirstHour = _evenings < EveningsOfFirstHour;
        if (!isFirstHour)
        {
            _calendar.WaitFor(_evenings - EveningsOfFirstHour, Bedtime);
        }

        SharedRandom.Seed(_options.Seed + _evenings++);
        Come(_calendar, _folder, (_, player) => player.Play(TimeSpan.FromMinutes(isFirstHour ? Temper.FirstMinutes / EveningsOfFirstHour : _options.Player.Minutes)));
    }

    /// <returns>The nights that brought less than a closed game, or after which the first press went unheard or the game stood still.</returns>
    private IEnumerable<string> FindBadNights(bool hasAds)
    {
        var closed = Spend(Way.Closed, hasAds);
        return from way in new[] { Way.Awake, Way.Asleep, Way.Minimised }
               let night = Spend(way, hasAds)
               let owed = Math.Min(closed.Cash.ToDouble(), night.Promised.ToDouble())
               where night.Cash.ToDouble() < owed * Fair || !night.IsAnswered
               select $"{_options.Player.Name}, evening {_evenings}, {(hasAds ? "with" : "without")} ads, {way}: earned {night.Cash} instead of {owed:0}, {(night.IsAnswered ? "" : "doesn't answer, ")}{night.State}";
    }

    private Night Spend(Way way, bool hasAds)
    {
        var (calendar, folder) = (new Calendar(_options.Month, _options.Day), PlayerFolder.Create());
        calendar.Pass(_calendar.Passed);
        foreach (var file in Directory.GetFiles(_folder))
        {
            File.Copy(file, Path.Combine(folder, Path.GetFileName(file)));
        }

        var (before, promised) = (Currency.Zero, Currency.Zero);
        var night = default(Night);
        SharedRandom.Seed(_options.Seed);
        try
        {
            Come(calendar, folder, (visit, player) =>
            {
                if (!hasAds)
                {
                    visit.Services.Resolve<NoAdsService>().GrantNoAdsStatus();
                }

                player.Play(LastGlance);
                (before, promised) = (CashOf(visit), visit.Services.Resolve<OfflineService>().GetOfflineCash(Length.TotalSeconds));
                if (way != Way.Closed)
                {
                    Sleep(visit, calendar, way);
                    night = WakeUp(visit, player);
                }
            });
            if (way == Way.Closed)
            {
                calendar.Pass(Length);
                Come(calendar, folder, (visit, player) => night = WakeUp(visit, player));
            }
        }
        finally
        {
            Directory.Delete(folder, recursive: true);
        }

        return night with { Cash = night.Cash - before, Promised = promised };
    }

    private void Come(Calendar calendar, string folder, Action<Visit, Player> stay)
    {
        var diary = new Diary(calendar, TextWriter.Null);
        PlatformLog.Target = diary;
        using var visit = new Visit(calendar, folder);
        diary.BeginVisit();
        stay(visit, new Player(visit, diary, new Ledger(calendar), _options));
    }

    private static void Sleep(Visit visit, Calendar calendar, Way way)
    {
        if (way == Way.Awake)
        {
            for (var end = calendar.Passed + Length; calendar.Passed < end;)
            {
                visit.Advance(Frame);
            }

            return;
        }

        if (way == Way.Minimised)
        {
            visit.Device.Pause(true);
            visit.Advance();
        }

        calendar.Pass(Length);
        if (way == Way.Asleep)
        {
            visit.Device.Pause(true);
        }

        visit.Device.Pause(false);
    }

    private static Night WakeUp(Visit visit, Player player)
    {
        var state = $"{visit.Services.Resolve<ITutorials>().ActiveTutorialId} {visit.Services.Resolve<ConcertService>().CurrentConcertState} {player.Window}";
        var isHeard = Press(visit);
        visit.Advance();
        var cash = CashOf(visit);
        var time = visit.Services.Resolve<TimeService>();
        var now = time.GameNowTotalSeconds;
        player.Play(Morning);
        return new Night(cash, Currency.Zero, isHeard && time.GameNowTotalSeconds > now, state);
    }

    /// <returns>Whether the button in front answered, if there is one.</returns>
    private static bool Press(Visit visit)
    {
        var button = Temptation.FindAll(visit.Root).Select(each => each.Node.Get<Button>()).LastOrDefault(button =>
            button is { IsInteractable: true } && Temptation.IsReached(visit.Stage, button.Node));
        var isHeard = button is null;
        button?.Click.Add(() => isHeard = true);
        visit.Touch(button?.Node);
        visit.Advance();
        // What it stood for may end in the very frame of the press.
        return isHeard || !button!.IsRunning || !CanvasGroup.Hears(button.Node);
    }

    /// <summary>With what is booked, and what the press has cost.</summary>
    private static Currency CashOf(Visit visit)
    {
        var wallet = new PlayerData();
        visit.Services.Resolve<CurrencyService>().SaveToPlayerState(wallet);
        return new Currency(wallet.Wallet[CurrencyType.Cash]) + new Currency(wallet.Spent.GetValueOrDefault(CurrencyType.Cash, "0"));
    }

    /// <param name="Cash">What it earned.</param>
    /// <param name="Promised">What eight hours away were worth at bedtime. A start may pay more, since managers then go by the song in the making.</param>
    /// <param name="IsAnswered">Whether the first press was heard, and the game went on.</param>
    /// <param name="State">What the game was busy with.</param>
    private readonly record struct Night(Currency Cash, Currency Promised, bool IsAnswered, string State);
}

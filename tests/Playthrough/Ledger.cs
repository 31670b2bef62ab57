/*
 * Keeps one account per currency and fills it from the game's signals: rewards are booked as
 * earned, purchase events as spent. Follow must be called on a game's container before anything is
 * to be counted, and Balance sets down what is left in the wallet. The accounts belong to the
 * ledger and not to the game, so several containers add to the same books. Summarize turns them
 * into a table of pace and reserves, followed by the largest sources and uses.
 */
using System.Globalization;
using Korvalith.Engine.Composition;
using Korvalith.Game.Analytics;
using Korvalith.Game.Analytics.Events;
using Korvalith.Game.Core.Config;
using Korvalith.Game.Data.Utils;
using Korvalith.Game.Production.Wallet;
using Korvalith.Game.Progression.Rewards;

namespace Korvalith.Playthrough;

/// <summary>Books where each currency came from, what it went to, and what lies about.</summary>
internal sealed class Ledger(Calendar calendar)
{
    private const int Sources = 5;
    /// <summary>
    /// An item id of exactly this many hex digits is taken for a quest by KindOf.
    /// </summary>
    private const int LengthOfQuest = 12;

    private static readonly CurrencyType[] Currencies = [CurrencyType.Hard, CurrencyType.Talent, CurrencyType.Prestige, CurrencyType.Ticket, CurrencyType.Cash];

    /// <summary>
    /// Currencies without an account here are passed over by both handlers.
    /// </summary>
    private readonly Dictionary<CurrencyType, Account> _accounts = Currencies.ToDictionary(type => type, _ => new Account());

    public void Follow(IContainer game)
    {
        var signals = game.Resolve<SignalBus>();
        signals.Subscribe<RewardSignals.ApplyRewardRequest>(given =>
        {
            // What is in a pack is booked when its chest pays it.
            foreach (var reward in given.Rewards.Where(reward => reward.RewardType == RewardTypes.Currency && !given.IsPack))
            {
                // An id that can't be read becomes Nope, which has no account, so the reward is
                // dropped.
                if (_accounts.TryGetValue(reward.RewardId.ToEnum(CurrencyType.Nope), out var account))
                {
                    account.Book(account.Earned, given.SourceType.ToString(), reward.RewardGain.ToDouble());
                }
            }
        });
        signals.Subscribe<AnalyticsSignals.SendEventRequest>(request =>
        {
            if (request.Event is GamePurchaseEvent bought && _accounts.TryGetValue(bought.CurrencyType, out var account))
            {
                // KindOf strips digits, so "chest1" and "chest2" are booked together as "chest".
                account.Book(account.Spent, KindOf(bought.Id!), new Currency(bought.Price!).ToDouble());
                // A set of days: three purchases on one day count once.
                account.Days.Add(calendar.Day);
            }
        });
    }

    /// <summary>Notes what is in the purse when the player leaves.</summary>
    public void Balance(IContainer game)
    {
        var wallet = game.Resolve<CurrencyService>();
        foreach (var (type, account) in _accounts)
        {
            // Overwrites the last balance, so the summary shows the latest one. Cash is scaled
            // down by its multiplier.
            account.Left = wallet.GetCurrency(type).ToDouble() / (type == CurrencyType.Cash ? Const.CurrencyMultiplier : 1);
        }
    }

    public void Summarize(TextWriter output)
    {
        // Counts the current day too, which also keeps the divisor above zero on day 0.
        var days = calendar.Day + 1;
        output.WriteLine();
        output.WriteLine($"{"",-10}{"spent a day",14}{"days with",12}{"left",14}{"lasts days",14}");
        foreach (var (type, account) in _accounts)
        {
            // With 300 spent in 10 days the pace is 30, and 90 left last 3 days. If nothing was
            // spent the pace is 0, and the last column shows infinity or NaN instead of throwing.
            var pace = account.Spent.Values.Sum() / days;
            output.WriteLine(string.Create(CultureInfo.InvariantCulture, $"{type,-10}{pace,14:G3}{(double)account.Days.Count / days,12:0 %}{account.Left,14:G3}{account.Left / pace,14:0.#}"));
        }

        foreach (var (type, account) in _accounts)
        {
            output.WriteLine($"{type} comes from {Shares(account.Earned)}");
            output.WriteLine($"{type} goes to {Shares(account.Spent)}");
        }
    }

    /// <summary>Without the number; of a quest only the end of its id is known.</summary>
    private static string KindOf(string item) => item.Length == LengthOfQuest && item.All(char.IsAsciiHexDigit) ? "quests" : new([.. item.Where(letter => !char.IsDigit(letter))]);

    /// <summary>
    /// Shares are taken of the whole sum, not of the five entries shown: six equal sources print
    /// five times 17 %. An empty book gives an empty text.
    /// </summary>
    private static string Shares(Dictionary<string, double> amounts) => string.Join(", ", amounts
        .OrderByDescending(entry => entry.Value)
        .Take(Sources)
        .Select(entry => string.Create(CultureInfo.InvariantCulture, $"{entry.Key} {entry.Value / amounts.Values.Sum():0 %}")));

    private sealed class Account
    {
        public Dictionary<string, double> Earned { get; } = [];

        public Dictionary<string, double> Spent { get; } = [];

        /// <summary>On which something was bought.</summary>
        public HashSet<int> Days { get; } = [];

        public double Left { get; set; }

        /// <summary>
        /// A new entry starts from 0, so 5 and then 3 for the same source make 8.
        /// </summary>
        public void Book(Dictionary<string, double> book, string what, double amount) => book[what] = book.GetValueOrDefault(what) + amount;
    }
}

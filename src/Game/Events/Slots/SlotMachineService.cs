using Korvalith.Engine.Platform;
using Korvalith.Game.Core.Bootstrap;
using Korvalith.Game.Core.Config;
using Korvalith.Game.Data.Registries;
using Korvalith.Game.Data.Utils;
using Korvalith.Game.Production.Managers;
using Korvalith.Game.Production.Songs;
using R3;

namespace Korvalith.Game.Events.Slots;

/// <summary>
/// Draws the symbols of the slot machine and gathers what they win until the player opens the chest. Cash lies there in incomes of the
/// last song, so that it keeps pace with the label.
/// </summary>
public sealed class SlotMachineService(
    SongService songs,
    ManagerSlotService managers,
    GeneralSettings general,
    ChestSettingsRegistry chests,
    SlotMachineItemsSettingsRegistry items,
    SlotMachineRewardSettingsRegistry rewards,
    RarityUpgradeSettingsRegistry rarities)
    : IGameService, IPlayerStateInitializer, IDisposable
{
    /// <summary>Stands for any symbol beside a pair.</summary>
    public const string AnyItemKey = "any";

    /// <summary>Stands for the symbols of a pair.</summary>
    public const string MatchItemKey = "x";

    public const string RespinItemKey = "respin";

    public const string RespinRewardKey = "Respin";

    private readonly Subject<Unit> _chestUpdated = new();

    /// <summary>What waits in the chest.</summary>
    public List<RewardItem> RewardItems { get; } = [];

    /// <summary>What the latest spins brought, one after another, each with what had gathered by then.</summary>
    public List<RewardItem> SpinSessionRewardItems { get; } = [];

    /// <summary>Spins that the machine itself has given.</summary>
    public ReactiveProperty<int> FreeSpinsEnabled { get; } = new();

    /// <summary>How many spins the player buys at once.</summary>
    public ReactiveProperty<int> SpinCountMultiplier { get; } = new();

    /// <summary>The chest was opened.</summary>
    public Observable<Unit> ChestUpdated => _chestUpdated;

    public string GetRandomItem() => items.GetItems()[Weights().GetRandomIndexByFloat()].Id;

    public SlotMachineRewardSettings? GetRewardSettingsFromSlotItems(string[] symbols)
    {
        if (symbols.Length != Const.SlotsCount)
        {
            return null;
        }

        if (GetSettingsByItemsMatch(symbols) is { } exact)
        {
            return exact;
        }

        var odd = symbols[0] == symbols[1] ? symbols[2] : symbols[1] == symbols[2] ? symbols[0] : symbols[0] == symbols[2] ? symbols[1] : null;
        return (odd is null ? null : GetSettingsByItemsMatch([MatchItemKey, MatchItemKey, odd == RespinItemKey ? RespinItemKey : AnyItemKey]))
            ?? rewards.GetItems().LastOrDefault();
    }

    public SlotMachineRewardSettings? GetSettingsByItemsMatch(string[] parts) => rewards.GetById(string.Join(Const.Delimiter, parts));

    /// <summary>How likely each reward is, in the order of the table.</summary>
    public IEnumerable<(SlotMachineRewardSettings Reward, double Chance)> GetChances()
    {
        var symbols = items.GetItems();
        double sum = symbols.Sum(symbol => symbol.Chance);
        var draws = from a in symbols
                    from b in symbols
                    from c in symbols
                    let reward = GetRewardSettingsFromSlotItems([a.Id, b.Id, c.Id])
                    where reward is not null
                    select (Reward: reward, Chance: a.Chance / sum * (b.Chance / sum) * (c.Chance / sum));
        var chances = draws.GroupBy(draw => draw.Reward).ToDictionary(draw => draw.Key, draw => draw.Sum(one => one.Chance));
        return rewards.GetItems().Where(chances.ContainsKey).Select(reward => (reward, chances[reward]));
    }

    /// <summary>What a row of the table pays by now: instead of cards that nobody can use any more comes Talent.</summary>
    public SlotMachineRewardSettings GetPayout(SlotMachineRewardSettings reward) =>
        reward.RewardType != RewardTypes.Manager || managers.CanAnybodyUseCards(reward.RewardId.ToEnum(RarityTypes.Common)) ? reward : new SlotMachineRewardSettings
        {
            Id = reward.Id,
            RewardId = nameof(CurrencyType.Talent),
            RewardType = RewardTypes.Currency,
            RewardAmount = rarities.GetById(reward.RewardId)?.MaxManagerLevelTalentReward ?? 0,
        };

    public void ApplyRewardSettings(SlotMachineRewardSettings reward)
    {
        reward = GetPayout(reward);
        if (reward.RewardType == RewardTypes.Currency)
        {
            AddRewardToStorage<CurrencyType>(reward.RewardId, reward.RewardAmount);
        }
        else if (reward.RewardType == RewardTypes.Manager)
        {
            AddRewardToStorage<RarityTypes>(reward.RewardId, reward.RewardAmount);
        }
        else if (reward.RewardId == RespinRewardKey)
        {
            AddRewardRespin(reward.RewardAmount);
        }
    }

    /// <typeparam name="T">What the name is of: a currency, or a rarity whose managers one is drawn from.</typeparam>
    public void AddRewardToStorage<T>(string name, double amount)
        where T : struct, Enum
    {
        var (key, type) = typeof(T) == typeof(RarityTypes) ? (DrawManager(name.ToEnum<RarityTypes>()), RewardTypes.Manager) : (name, RewardTypes.Currency);
        if (key.Length == 0)
        {
            PlatformLog.Warning($"[SlotMachine] there is no manager to win for {name}");
            return;
        }

        var stored = RewardItems.Find(reward => reward.RewardId == key);
        if (stored is null)
        {
            RewardItems.Add(stored = new RewardItem(key, type));
        }

        stored.RewardGain += new Currency(amount);
        SpinSessionRewardItems.Add(stored.Copy());
    }

    /// <summary>Sets the free spins: they don't add up. The first good ones of a batch stay.</summary>
    public void AddRewardRespin(double amount)
    {
        var before = SpinSessionRewardItems.Where(IsRespinReward).ToArray();
        if (before.Any(respin => respin.RewardGain > Currency.One) || (amount > 0 && before.Any(respin => respin.RewardGain == Currency.One)))
        {
            return;
        }

        SpinSessionRewardItems.Add(new RewardItem(RespinRewardKey, amount, RewardTypes.Custom));
        FreeSpinsEnabled.Value = (int)Math.Round(amount);
    }

    public void ApplyCashRewardMultiplication(IEnumerable<RewardItem> list)
    {
        foreach (var reward in list.Where(IsCash))
        {
            reward.RewardGain *= songs.LastSongIncome.ToDouble();
        }
    }

    /// <summary>The better the managers inside, the better the chest.</summary>
    public ChestSettings? GetCurrentChestSetting()
    {
        var ids = general.SlotMachineChestIds;
        var rarities = RewardItems.Where(reward => reward.RewardType == RewardTypes.Manager).Select(reward => managers.GetRarityType(reward.RewardId)).ToHashSet();
        var index = ids.Length > 2 && rarities.Contains(RarityTypes.Epic) ? 2 : ids.Length > 1 && rarities.Contains(RarityTypes.Common) ? 1 : 0;
        return chests.GetById(ids.ElementAtOrDefault(index));
    }

    /// <summary>Everything of one currency, or of the managers of one rarity, as it will be paid.</summary>
    public double GetCurrentRewardValueFromStorage<T>(string name, bool useSpinSessionList)
        where T : struct, Enum
    {
        var list = useSpinSessionList ? SpinSessionRewardItems : RewardItems;
        if (typeof(T) == typeof(RarityTypes))
        {
            var rarity = name.ToEnum<RarityTypes>();
            return list.Where(reward => reward.RewardType == RewardTypes.Manager && managers.GetRarityType(reward.RewardId) == rarity).Sum(reward => reward.RewardGain.ToDouble());
        }

        var sum = list.Where(reward => reward.RewardType == RewardTypes.Currency && reward.RewardId == name).Sum(reward => reward.RewardGain.ToDouble());
        return name == nameof(CurrencyType.Cash) ? sum * songs.LastSongIncome.ToDouble() : sum;
    }

    public List<RewardItem> ConcatRewards(IEnumerable<string> rewardIds)
    {
        var sums = new List<RewardItem>();
        foreach (var row in rewardIds.Select(rewards.GetById).OfType<SlotMachineRewardSettings>().Select(GetPayout))
        {
            var sum = sums.Find(reward => reward.RewardType == row.RewardType && reward.RewardId == row.RewardId);
            if (sum is null)
            {
                sums.Add(sum = new RewardItem(row.RewardId, row.RewardType));
            }

            sum.RewardGain += new Currency(row.RewardAmount);
        }

        return sums;
    }

    public bool IsRespinReward(RewardItem reward) => reward.RewardId == RespinRewardKey;

    public bool IsSpinSessionContainsNonCashRewards() => SpinSessionRewardItems.Exists(reward => reward.RewardId != nameof(CurrencyType.Cash));

    /// <summary>The chest has been handed over.</summary>
    public void EmptyStorage()
    {
        SpinSessionRewardItems.Clear();
        RewardItems.Clear();
        _chestUpdated.OnNext(Unit.Default);
    }

    public void PrestigeReset()
    {
    }

    public void ResetProgress()
    {
        RewardItems.Clear();
        FreeSpinsEnabled.Value = 0;
    }

    public void SaveToPlayerState(PlayerData playerData)
    {
        playerData.SlotMachineRewardItems = [.. RewardItems.Select(ToSaveData)];
        playerData.SlotMachineFreeSpins = FreeSpinsEnabled.Value;
    }

    public void LoadFromPlayerState(PlayerData playerData)
    {
        RewardItems.Clear();
        RewardItems.AddRange(playerData.SlotMachineRewardItems.Select(saved => new RewardItem(saved)));
        FreeSpinsEnabled.Value = playerData.SlotMachineFreeSpins;
    }

    public void Dispose()
    {
        _chestUpdated.Dispose();
        FreeSpinsEnabled.Dispose();
        SpinCountMultiplier.Dispose();
    }

    internal static RewardPlayerData ToSaveData(RewardItem reward) =>
        new() { RewardId = reward.RewardId ?? "", RewardType = reward.RewardType, RewardGain = reward.RewardGain.ToDouble() };

    private static bool IsCash(RewardItem reward) => reward is { RewardType: RewardTypes.Currency, RewardId: nameof(CurrencyType.Cash) };

    private float[] Weights() => [.. items.GetItems().Select(symbol => symbol.Chance)];

    /// <summary>Where a rarity has nobody, the next lower one steps in: a paid spin must not come to nothing.</summary>
    private string DrawManager(RarityTypes rarity)
    {
        for (; rarity > RarityTypes.Common; rarity--)
        {
            if (managers.GetRandomUnlockedManager(rarity) is { Length: > 0 } id)
            {
                return id;
            }
        }

        return managers.GetRandomUnlockedManager(RarityTypes.Common);
    }
}

using System.Collections;
using Korvalith.Engine.Composition;
using Korvalith.Engine.Settings;
using Korvalith.Game.Data.Json;
using Korvalith.Game.Production.Concerts;
using Korvalith.Game.Production.Instruments;
using Korvalith.Game.Production.Managers;
using Korvalith.Game.Production.Studios;
using Korvalith.Game.Production.Wallet;
using Korvalith.Game.Tests.Content;
using Korvalith.Playthrough.Whims;

namespace Korvalith.Game.Tests.Core;

/// <summary>
/// A game saved by each released version; in the latest every list has an entry. Players still have such files, so they are never
/// edited: a release adds one.
/// </summary>
public sealed class SavedGamesTests
{
    private static readonly string Folder = Path.Combine(AppContext.BaseDirectory, "Saves");

    /// <summary>What no keeper writes, the clock that goes on, the day's mission that joins what is counted, and a gift that isn't due twice.</summary>
    private static readonly string[] Changing =
    [
        nameof(PlayerData.GameTime), nameof(PlayerData.Hash), nameof(PlayerData.IsConcertAutoStart),
        nameof(PlayerData.TotalGameTime), nameof(PlayerData.ConditionDatas), nameof(PlayerData.NewPlayerGiftNeedToShow),
    ];

    /// <summary>What no keeper writes any more, and a receipt in the save that names no purchase.</summary>
    private static readonly string[] Forgotten =
    [
        nameof(PlayerData.PrestigeItemsSequence), nameof(PlayerData.CollectedRewardsQuestIds), nameof(PlayerData.CityRewardedIds),
        nameof(PlayerData.IAPsWaitingForValidation),
    ];

    public static TheoryData<string> Versions => [.. Directory.GetFiles(Folder).Select(file => Path.GetFileNameWithoutExtension(file))];

    /// <summary>What a save says is kept by somebody, and told again when the game is saved.</summary>
    [Fact]
    public void WhateverIsReadIsSavedAgain()
    {
        using var game = new GameHarness().Start();
        var read = SaveAfterLoading(game, Read("1_3_158"));
        var usual = new PlayerData();
        foreach (var member in typeof(PlayerData).GetProperties().Where(member => member.CanWrite))
        {
            if (Equals(member.GetValue(read), member.GetValue(usual)))
            {
                member.SetValue(read, Unusual(member.GetValue(read)));
            }
        }

        ContentLint.AssertNone(SavedProgress.Compare(read, SaveAfterLoading(game, read))
            .Where(member => !Changing.Contains(member.Name)).Select(member => $"{member} was lost"));
    }

    /// <summary>A list that was never loaded is saved as it is, empty. Only the file tells that it had entries.</summary>
    [Fact]
    public void NoFilledListOfASaveComesBackEmpty()
    {
        using var game = new GameHarness().Start();
        var file = Read("1.34");
        var saved = SaveAfterLoading(game, file);
        ContentLint.AssertNone(
            from member in typeof(PlayerData).GetProperties()
            where member.GetValue(file) is ICollection { Count: > 0 } && member.GetValue(saved) is not ICollection { Count: > 0 }
            where !Forgotten.Contains(member.Name)
            select $"{member.Name} was lost");
    }

    [Theory]
    [MemberData(nameof(Versions))]
    public void EveryReleasedVersionsSaveIsReadWholeAndPlaysOn(string version)
    {
        var path = Path.Combine(Folder, $"{version}.json");
        using var file = File.OpenRead(path);
        var saved = (PlayerData)GameJson.ReadStrictly(file, typeof(PlayerData))!;

        using var game = new GameHarness();
        game.Get<IDocuments>().Write("PlayerData", () => File.ReadAllText(path));
        game.Start();

        Assert.Empty(game.LoggedErrors);
        Assert.Equal(saved.PurchasedStudios, saved.PurchasedStudios.Where(game.Get<StudioService>().IsStudioPurchased));
        Assert.Equal(saved.ConcertLevel, game.Get<ConcertService>().ConcertLevel);
        Assert.Equal(saved.Managers.Select(manager => manager.Id), game.Get<ManagerInventory>().Models.Select(manager => manager.Id));
        Assert.Equal(saved.Instruments.Select(instrument => instrument.UpgradeNumber), game.Get<InstrumentInventory>().Models.Select(instrument => instrument.UpgradeNumber));
        Assert.All(
            [CurrencyType.Prestige, CurrencyType.Hard, CurrencyType.Talent],
            type => Assert.Equal(new Currency(saved.Wallet[type]), game.Get<CurrencyService>().GetCurrency(type)));
    }

    private static PlayerData Read(string version) => GameJson.Read<PlayerData>(File.ReadAllText(Path.Combine(Folder, $"{version}.json")))!;

    private static PlayerData SaveAfterLoading(GameHarness game, PlayerData progress)
    {
        game.Signals.Fire(new ProgressSignals.LoadPlayerData(progress));

        // The game itself would begin from what it has read.
        var saved = new PlayerData();
        foreach (var keeper in game.Get<IContainer>().ResolveAll<IPlayerStateInitializer>())
        {
            keeper.SaveToPlayerState(saved);
        }

        return saved;
    }

    /// <summary>Something that nobody would write by default.</summary>
    private static object? Unusual(object? value) => value switch
    {
        bool isOn => !isOn,
        Enum => Enum.ToObject(value.GetType(), 2),
        IConvertible and not string => Convert.ChangeType(3, value.GetType(), null),
        _ => value,
    };
}

using Korvalith.Engine.Puppets;
using Korvalith.Engine.Ui;
using Korvalith.Game.Data.Utils;
using Korvalith.Game.Production.Bonuses;
using Korvalith.Game.Profile.Avatar;
using Korvalith.Game.Profile.Avatar.Choice;
using Korvalith.Game.Profile.Avatar.Figure;
using Korvalith.Game.Profile.Avatar.Wardrobe;
using Korvalith.Game.Tests.Content;
using Korvalith.Game.Ui.Pools;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Game.Tests.Profile;

public sealed class AvatarTests
{
    private static readonly string[] StartClothes = ["tshirt_White", "jeans_Blue"];

    [Fact]
    public void ANewPlayerIsDressedAndMayGoBareheaded()
    {
        using var game = new GameHarness().Start(hasBody: false);
        var avatar = game.Get<AvatarService>();
        Assert.Equal(StartClothes, avatar.GetEquippedItemIds);
        Assert.Equal(StartClothes, game.Get<AvatarItemInventory>().Models.Select(item => item.Id));
        Assert.Equal((AvatarType.None, AvatarType.MaleBlack), (avatar.CurrentAvatarType.CurrentValue, avatar.CurrentAvatarTypeOrDefaul));
    }

    [Fact]
    public void WhatIsWornOutlivesARestartNecklaceIncluded()
    {
        var game = new GameHarness().Start();
        var avatar = game.Get<AvatarService>();
        avatar.SetAvatarType(AvatarType.FemaleWhite);
        foreach (var id in new[] { "goldenQuibAmulet", "crown_Gold" })
        {
            avatar.CreateAvatarItem(id);
            avatar.EquipAvatarItem(avatar.GetAvatarItemType(id)!.Value, id);
        }

        game.Signals.Fire<ProgressSignals.ForceSaveStateRequest>();
        game.Play(6);
        game = game.Restart();
        avatar = game.Get<AvatarService>();
        Assert.Equal(AvatarType.FemaleWhite, avatar.CurrentAvatarType.CurrentValue);
        Assert.Equal(["crown_Gold", .. StartClothes, "goldenQuibAmulet"], avatar.GetEquippedItemIds);
        Assert.Equal([1.2], game.Get<CommonBonusesService>().GetBonuses(UpgradeCategories.Song).FilterBonuses());
        game.Dispose();
    }

    [Fact]
    public void WhoHasNoBodyIsLedToTheMirrorUntilHeTakesOne()
    {
        using var game = new GameHarness().Start(hasBody: false);
        var views = game.Get<IViewController>();
        game.Play(2);
        Assert.True(views.IsViewShowing(typeof(AvatarChooseWindowPresenter)));

        views.HideView<AvatarChooseWindowPresenter>();
        game.Play(2);
        var mirror = views.GetActiveView<AvatarChooseWindowPresenter>()!;
        foreach (var button in new[] { "Next", "Next", "Confirm" })
        {
            mirror.Node.Find(button)!.Need<Button>().Press();
        }

        game.Play(2);
        Assert.Equal(AvatarType.MaleWhite, game.Get<AvatarService>().CurrentAvatarType.CurrentValue);
        Assert.True(views.AllViewsAreClosed(ViewType.Window));
    }

    [Fact]
    public void TheFirstOfTwoHatsIsWornAndAMissingShirtReplaced()
    {
        using var game = new GameHarness().Start();
        var avatar = game.Get<AvatarService>();
        avatar.CreateAvatarItem(AvatarService.GoldenQuibId);
        avatar.SetAvatarItems(["beanie_Red", "crown_Gold", "unheardOf", "jeans_Black"]);
        Assert.Equal(["beanie_Red", "tshirt_White", "jeans_Black", AvatarService.GoldenQuibId], avatar.GetEquippedItemIds);
    }

    [Fact]
    public void EveryItemFitsBothBodiesAndGrantsWhatItPromises()
    {
        var balance = ContentLint.ReadBalance();
        var skins = PuppetLibrary.Shipped["male"].Skins.Keys.Intersect(PuppetLibrary.Shipped["female"].Skins.Keys).ToHashSet();
        ContentLint.AssertNone([
            .. balance.AvatarItems!.Where(item => !skins.Contains($"{item.ItemType}/{item.Id}")).Select(item => $"{item.Id} can't be worn"),
            .. ContentLint.MissingTexts(balance, [
                .. balance.AvatarItems!.SelectMany(item => new[] { $"{item.Id}Name", $"{item.Id}Description" }),
                .. balance.AvatarItemBonuses!.SelectMany(row => row.Bonuses, (row, bonus) => AvatarBonusText.KeyOf(row.UpgradeCategory, bonus.BonusType))]),
            .. ContentLint.MissingFiles(balance.AvatarItems!.Select(item => $"sprites/AvatarItemsIcons/{item.Id}.svg"))]);
    }

    [Fact]
    public void AFigureDancesFasterWithTheTapsAndCalmsDownInItsPool()
    {
        using var game = new GameHarness().Start();
        var pool = game.Get<GeneralPool>();
        var view = pool.Spawn<IAvatarView>(game.Stage.Root, AvatarType.FemaleBlack);
        var figure = ((AbstractAvatarView)view).Node.Need<Puppet>();
        view.Initialize(AvatarType.FemaleBlack, AnimationType.Concert);
        Assert.StartsWith("Dance", figure.Current!.Name, StringComparison.Ordinal);
        foreach (var (taps, speed) in new[] { (2, 1f), (5, 1.5f) })
        {
            view.SetAnimationSpeed(taps);
            Assert.Equal(speed, figure.TimeScale);
        }

        pool.Despawn(view);
        Assert.Equal(1, figure.TimeScale);
    }
}

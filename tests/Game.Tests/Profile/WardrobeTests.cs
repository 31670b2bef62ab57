using Korvalith.Engine.Drawing;
using Korvalith.Engine.Scene;
using Korvalith.Engine.Ui;
using Korvalith.Game.Production.Bonuses;
using Korvalith.Game.Profile.Avatar;
using Korvalith.Game.Profile.Avatar.Wardrobe;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Game.Tests.Profile;

public sealed class WardrobeTests : IDisposable
{
    private readonly GameHarness _game = new GameHarness().Start();

    private AvatarService Avatar => _game.Get<AvatarService>();

    private Node Window => _game.Get<IViewController>().GetActiveView<AvatarItemsPresenter>()!.Node;

    private AvatarItemView[] Strip => [.. Window.AllInChildren<AvatarItemView>()];

    private string[] Hanging => [.. Strip.Select(item => item.Id).Where(id => id.Length > 0)];

    public void Dispose() => _game.Dispose();

    [Fact]
    public void WhatIsWornFromTheWholeCollectionIsNoNewsAnyMore()
    {
        Win("baseballCap_Black", "watch_Red");
        Open();
        Array.Find(Strip, item => item.Id == "baseballCap_Black")!.EmitButton.Press();
        Press("Wear");
        Assert.False(Avatar.GetAvatarNotification(AvatarItemType.Head).CurrentValue);
        Assert.True(Avatar.GetAvatarNotification(AvatarItemType.Accessory).CurrentValue);
    }

    [Fact]
    public void ATapOnTheHeadOffersHatsAndTheButtonsChangeThem()
    {
        Win("baseballCap_Black", "crown_Gold", "watch_Red");
        Open();
        Assert.Equal(["baseballCap_Black", "crown_Gold", "watch_Red"], Hanging);
        Assert.True(Avatar.GetAvatarNotification(AvatarItemType.Head).CurrentValue);

        Slot(AvatarItemType.Head).EmitButton.Press();
        Assert.Equal(["baseballCap_Black", "crown_Gold"], Hanging);
        Assert.False(Avatar.GetAvatarNotification(AvatarItemType.Head).CurrentValue);

        foreach (var hat in new[] { "baseballCap_Black", "crown_Gold" })
        {
            Array.Find(Strip, item => item.Id == hat)!.EmitButton.Press();
            Press("Wear");
            Assert.Equal(hat, Avatar.GetEquipedItemIdByType(AvatarItemType.Head));
        }

        Assert.Equal(["baseballCap_Black"], Hanging);
        Assert.Equal(1.2, _game.Get<CommonBonusesService>().GetBonuses(UpgradeCategories.Song).Single().BonusValue);

        Press("TakeOff");
        Assert.Equal("", Avatar.GetEquipedItemIdByType(AvatarItemType.Head));
        Assert.False(Window.Find("TakeOff")!.ActiveInHierarchy);
        Slot(AvatarItemType.UpperBody).EmitButton.Press();
        Assert.False(Window.Find("TakeOff")!.ActiveInHierarchy, "nobody goes out without a shirt");
    }

    [Fact]
    public void WhereClothesComeFromIsToldWhileNoneHangThere()
    {
        Open();
        Assert.True(IsTold());
        Win("crown_Gold");
        Open();
        Assert.False(IsTold());
        Array.Find(Strip, item => item.Id == "crown_Gold")!.EmitButton.Press();
        Press("Wear");
        Assert.True(IsTold());

        bool IsTold() => Window.AllInChildren<Label>().Any(label => label.Text.StartsWith("New clothes", StringComparison.Ordinal));
    }

    [Fact]
    public void WhatChangesBehindClosedDoorsHangsThereOnce()
    {
        Win("crown_Gold", "watch_Red");
        Open();
        _game.Get<IViewController>().HideView<AvatarItemsPresenter>();
        Avatar.EquipAvatarItem(AvatarItemType.Head, "crown_Gold");
        Open();
        _game.Play(1);
        Assert.Equal(["watch_Red"], Hanging);
        Assert.Equal(AvatarService.Slots.Length, Window.AllInChildren<AvatarItemSlotView>().Count());
    }

    private void Win(params string[] ids) => Array.ForEach(ids, id => _game.Signals.Fire(new AvatarSignal.ApplyAvatarItemRequest { Param = id }));

    private void Open()
    {
        _game.Get<IViewController>().ShowView<AvatarItemsPresenter>();
        _game.Play(0.1);
    }

    private AvatarItemSlotView Slot(AvatarItemType type) => Window.AllInChildren<AvatarItemSlotView>().Single(slot => slot.AvatarItemType == type);

    private void Press(string button) => Window.Find(button)!.Need<Button>().Press();
}

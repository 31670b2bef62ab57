/*
 * Shows a row of buttons for the contracts that still run. The group listens to the inventory and
 * to the remaining time of its contracts, and hands the running ones to its buttons in inventory
 * order. A button without a contract hides itself, and the group hides when none runs. A click
 * opens the contract's window through its shop item.
 */
using Korvalith.Engine.Composition;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Layout;
using Korvalith.Engine.Scene;
using Korvalith.Engine.Ui;
using Korvalith.Game.Core.Timers;
using Korvalith.Game.Data.Registries;
using Korvalith.Game.Ui;
using Korvalith.Game.Ui.Badges;
using Korvalith.Game.Ui.Level;
using Korvalith.Game.Ui.Presentation;
using Korvalith.Game.Ui.Windows;
using R3;

namespace Korvalith.Game.Store.Contracts;

/// <summary>A button for each contract that runs.</summary>
public sealed class ContractButtonsGroupView(IReadOnlyList<ContractButtonView> buttons) : Component
{
    private const int MostButtons = 3;
    private const float ButtonHeight = 150;

    /// <summary>
    /// Holds the subscription to the contracts of the present inventory; assigning a new one
    /// disposes the last, so replaced models are no longer heard.
    /// </summary>
    private readonly SerialDisposable _ends = new();
    private ContractInventory _contracts = null!;

    [Inject]
    public void Construct(ContractInventory contracts) => _contracts = contracts;

    protected override void OnCreated()
    {
        Life.Add(_ends);
        // The seconds are reduced to whether any are left, so the row is rebuilt when a contract
        // ends and not with each tick: 2, 1, 0 gives true, true, false, and the second true is
        // dropped. Both Prepend calls draw at once, even with an empty inventory.
        Life.Add(_contracts.InventoryChanged.Prepend(Unit.Default).Subscribe(_ => _ends.Disposable = Observable
            .Merge(_contracts.Models.Select(contract => contract.ContractRemainTime.Select(left => left > 0).DistinctUntilChanged()))
            .AsUnitObservable().Prepend(Unit.Default).Subscribe(_ => ShowRunning())));
    }

    private void ShowRunning()
    {
        var running = Array.FindAll(_contracts.Models, contract => !contract.Ended);
        for (var i = 0; i < buttons.Count; i++)
        {
            // With one contract running, the first button gets it and the other two get null,
            // which hides them and clears their former contract.
            buttons[i].Bind(running.ElementAtOrDefault(i));
        }

        Node.SetActive(running.Length > 0);
    }

    [Template($"{GameLevel.LeftButtonsFolder}/50_Contracts")]
    private static Node Template()
    {
        Node[] buttons = [.. Enumerable.Range(0, MostButtons).Select(_ => ContractButtonView.Build())];
        return new Node("Contracts") { Components = { new ColumnLayout { Spacing = 30 }, new ContractButtonsGroupView([.. buttons.Select(button => button.Need<ContractButtonView>())]) } }
            .Sized(130, ButtonHeight).Fitting(height: true).Holding(buttons);
    }
}

/// <summary>Leads to a contract, with the time that it still runs and a mark when it has a reward.</summary>
public sealed class ContractButtonView(Image icon, TimerView timer, IngameNotificationImmortalTriggerView badge) : Component
{
    private ViewConfig _viewConfig = null!;
    /// <summary>
    /// Read when the click comes, so the one handler added in Construct serves whichever contract
    /// is bound by then.
    /// </summary>
    private string _contractId = "";

    [Inject]
    public void Construct(StoreItemSettingsRegistry shop, ViewConfig viewConfig, IViewController views)
    {
        _viewConfig = viewConfig;
        Node.Need<Button>().Click.Add(() =>
        {
            // The contract's id matches ItemId, not the shop item's own Id. If the shop has no
            // such item, the click does nothing.
            if (Array.Find(shop.GetItems(), item => item.ItemId == _contractId) is { } item)
            {
                views.ShowView<ContractPurchaseInfoWindowPresenter, ContractPurchaseInfoWindowPresenter.Data>(new(item));
            }
        });
    }

    public void Bind(ContractModel? contract)
    {
        Node.SetActive(contract is not null);
        // Done before the null check, so that a button that loses its contract lets go of the old
        // time too.
        timer.Dispose();
        _contractId = contract?.Id ?? "";
        // The name must be the one under which ContractsNotificationRule registers the badge,
        // hence the shared BadgeOf.
        badge.Initialize(contract is null ? "" : ContractsNotificationRule.BadgeOf(contract.Id));
        if (contract is not null)
        {
            icon.Sprite = _viewConfig.GetImageForCurrency(contract.CurrencyType);
            timer.Initialize(contract.ContractRemainTime);
        }
    }

    public static Node Build()
    {
        var timer = new TimerView();
        var mark = Kit.Badge().Sized(56, 56).TopRight(-6, -6);
        var badge = new IngameNotificationImmortalTriggerView { Icon = mark };
        var button = Kit.RoundButton(ButtonLook.Plum, "currency/Hard", 126);
        return button.With(badge, new ContractButtonView(button.Find("Icon")!.Need<Image>(), timer, badge)).Holding(
            Kit.TimeTag(timer),
            mark);
    }
}

using Korvalith.Engine.Drawing;
using Korvalith.Engine.Scene;
using Korvalith.Game.Data.Utils;
using Korvalith.Game.Ui;
using Korvalith.Game.Ui.Bars;
using R3;

namespace Korvalith.Game.Tests.Ui;

public sealed class IncomeProgressTests
{
    [Fact]
    public void ARipeHarvestAsksToBeCollectedAndShowsItsIncomeAgainAfterwards()
    {
        using var world = new UiWorld();
        var steps = new Subject<float>();
        using var harvest = new GameProperty("harvest", steps, 0, 1, 0.4f);
        var collect = Kit.MoneyTag(TextLook.Number, out var collectTag);
        var income = Kit.MoneyTag(TextLook.Number, out var incomeTag);
        var bar = Kit.PercentBar("gold", out var progress);
        var view = new IncomeProgressView(incomeTag, collectTag, progress, collect, income);
        world.Add(new Node("Income") { Children = { collect, income, bar }, Components = { view } });
        view.Init(CurrencyType.Cash, harvest, new ReactiveProperty<Currency>(new Currency(12_000)));
        Assert.Equal((false, true), (collect.ActiveSelf, income.ActiveSelf));

        steps.OnNext(0.6f);
        world.Stage.Play(0.1);
        Assert.Equal((true, false), (collect.ActiveSelf, income.ActiveSelf));
        Assert.Contains("12", collect.Need<Label>().Text, StringComparison.Ordinal);

        steps.OnNext(-0.9f);
        world.Stage.Play(0.1);
        Assert.Equal((false, true), (collect.ActiveSelf, income.ActiveSelf));
        Assert.Equal(0.1f, progress.Percent, 0.01f);
    }
}

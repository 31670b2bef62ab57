using System.Numerics;
using Korvalith.Engine.Composition;
using Korvalith.Engine.Layout;
using Korvalith.Engine.Scene;
using Korvalith.Game.Data.Utils;
using Korvalith.Game.Production.Managers.Cards;
using Korvalith.Game.Profile.Avatar;
using Korvalith.Game.Ui;
using Korvalith.Game.Ui.Money;
using Korvalith.Game.Ui.Pools;

namespace Korvalith.Game.Progression.Rewards;

/// <summary>Tells what the player may expect, in a row for each kind. Kinds of which there is nothing take no room.</summary>
public sealed class ExpectedRewardsView(Node managerHolder, Node currencyHolder, Node clothesHolder) : Component
{
    private const double AmountTolerance = 0.5;

    private const float RowHeight = 220;
    private const float Gap = 20;

    private readonly List<ManagerChestCardView> _managers = [];
    private readonly List<CurrencyView> _currencies = [];
    private readonly List<AvatarItemRewardView> _clothes = [];
    private GeneralPool _pool = null!;
    private AvatarService _avatar = null!;

    [Inject]
    public void Construct(GeneralPool pool, AvatarService avatar) => (_pool, _avatar) = (pool, avatar);

    /// <summary>The room that the kinds shown now take.</summary>
    public float Height => Node.Children.Count(row => row.ActiveSelf) * (RowHeight + Gap);

    /// <param name="managersOf">The number of manager cards of a rarity.</param>
    /// <param name="amountOf">The amount of a currency.</param>
    public void Show(Func<string, double> managersOf, Func<string, double> amountOf)
    {
        Clear();
        _pool.SpawnEnumViews<RarityTypes, ManagerChestCardView>(managersOf, _managers, managerHolder, AmountTolerance);
        _pool.SpawnEnumViews<CurrencyType, CurrencyView>(amountOf, _currencies, currencyHolder, AmountTolerance);
        _currencies.ForEach(view => view.Follow(() => amountOf(view.CurrencyType.ToString())));
        managerHolder.SetActive(_managers.Count > 0);
        currencyHolder.SetActive(_currencies.Count > 0);
    }

    /// <param name="certain">The very pieces, if they are known.</param>
    /// <param name="piecesOf">Otherwise the number of pieces of a rarity.</param>
    public void ShowClothes(ChestItemSettings[]? certain, Func<string, double> piecesOf)
    {
        if (certain is null)
        {
            _pool.SpawnEnumViews<RarityTypes, AvatarItemRewardView>(piecesOf, _clothes, clothesHolder, AmountTolerance);
        }
        else
        {
            _pool.SpawnAvatarItemViewsFromChest(id => _avatar.GetRarityType(id) ?? RarityTypes.Common, certain, _clothes, clothesHolder);
        }

        clothesHolder.SetActive(_clothes.Count > 0);
    }

    public void Clear()
    {
        _pool.DespawnAll(_managers);
        _pool.DespawnAll(_currencies);
        _pool.DespawnAll(_clothes);
        clothesHolder.SetActive(false);
    }

    internal static Node Build(out ExpectedRewardsView view)
    {
        var (managers, currencies, clothes) = (Row("Managers"), Row("Currencies"), Row("Clothes"));
        return new Node("Expected") { Components = { new ColumnLayout { Spacing = Gap, Align = new Vector2(0.5f) } } }
            .With(view = new ExpectedRewardsView(managers, currencies, clothes)).Holding(managers, currencies, clothes);
    }

    private static Node Row(string name) => Kit.Row(16).Named(name).Sized(900, RowHeight);
}

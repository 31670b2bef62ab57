/*
 * Shows one milestone of the challenge as a pooled row with its goal, progress, rewards and
 * collect button. Initialize takes the milestone id, has ShowRewards spawn a view for each kind of
 * reward and choose the colours, and then watches progress and collection. On each change
 * UpdateView sets the row to running, ready or collected. OnDespawn ends the watch and gives the
 * reward views back, so that the row can serve another id.
 */
using System.Globalization;
using Korvalith.Engine.Composition;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Geometry;
using Korvalith.Engine.Scene;
using Korvalith.Game.Core.Localization;
using Korvalith.Game.Data.Utils;
using Korvalith.Game.Production.Managers;
using Korvalith.Game.Production.Managers.Cards;
using Korvalith.Game.Profile.Avatar.Wardrobe;
using Korvalith.Game.Ui;
using Korvalith.Game.Ui.Bars;
using Korvalith.Game.Ui.Money;
using Korvalith.Game.Ui.Pools;
using Korvalith.Game.Ui.Presentation;
using Korvalith.Game.Ui.Windows;
using R3;

namespace Korvalith.Game.Events.ShortTerm;

/// <summary>
/// The looks a row can have; each value is a key into the Skins table.
/// </summary>
public enum STEventMilestoneSkinType
{
    Bling = 0,
    Gold = 1,
    Cards = 2,
    Cash = 3,
    Stars = 4,
}

/// <summary>A step of the challenge, in the colours of what it pays.</summary>
public sealed class STEventMilestoneView : BasePoolable, ISTEventRow
{
    private const float Height = 250;
    private const float RewardsWidth = 250;

    /// <summary>
    /// Each skin type needs an entry: for a missing one, Array.Find in Apply would return a tuple
    /// of default colours and a null pattern.
    /// </summary>
    private static readonly (STEventMilestoneSkinType SkinType, Color Background, Color Substrate, string Pattern)[] Skins =
    [
        (STEventMilestoneSkinType.Bling, Color.Hex("FFE3B8"), Color.Hex("F2B866"), "currency/Prestige"),
        (STEventMilestoneSkinType.Gold, Color.Hex("FFF0B3"), Color.Hex("F0C23E"), "currency/Hard"),
        (STEventMilestoneSkinType.Cards, Color.Hex("E7D6FF"), Color.Hex("B68BE8"), "tabs/Managers"),
        (STEventMilestoneSkinType.Cash, Color.Hex("DDF3C4"), Color.Hex("98CF62"), "currency/Cash"),
        (STEventMilestoneSkinType.Stars, Color.Hex("CFE6FF"), Color.Hex("7DB6EE"), "currency/Talent"),
    ];

    /// <summary>
    /// Holds one subscription at a time; setting another disposes the one before.
    /// </summary>
    private readonly SerialDisposable _watch = new();
    /// <summary>
    /// The views spawned for the present milestone, remembered so that they can go back to the
    /// pool.
    /// </summary>
    private readonly List<IPoolable> _rewards = [];
    private STEventService _service = null!;
    private GeneralPool _pool = null!;
    private ManagerInventory _managers = null!;
    private SpriteResourcesService _sprites = null!;
    private string _id = "";

    private CollectSTEventMilestoneRewardButtonCommand _collect = null!;
    private LocalizationText _label = null!;
    private ProgressView _progress = null!;
    private Label _progressText = null!;
    private Node _progressHolder = null!;
    private Node _collected = null!;
    private Node _rewardsHolder = null!;
    private Image _background = null!;
    private Image _substrate = null!;
    private Image _pattern = null!;
    /// <summary>
    /// Stands in for rewards that have no view of their own. It belongs to the row and is switched
    /// on and off instead of being pooled.
    /// </summary>
    private Image _otherReward = null!;

    [Inject]
    public void Construct(STEventService service, GeneralPool pool, ManagerInventory managers, SpriteResourcesService sprites)
    {
        (_service, _pool, _managers, _sprites) = (service, pool, managers, sprites);
        Life.Add(_watch);
    }

    public void Initialize(string id)
    {
        // Set first, because ShowRewards and the subscription below both read it.
        _id = id;
        ShowRewards();
        // Prepend runs UpdateView once straight away, so the row is right before the first change.
        // The assignment also ends the watch for an earlier id.
        _watch.Disposable = _service.ProgressUpdatedUnitObservable
            .Merge(_service.EventRewardCollected.Where(collected => collected == id).AsUnitObservable())
            .Prepend(Unit.Default)
            .Subscribe(_ => UpdateView());
    }

    public override void OnDespawn(Node? parent)
    {
        // The watch ends before the views go back, so that no update reaches a row that lies in
        // the pool.
        _watch.Disposable = null;
        _pool.DespawnAll(_rewards);
        base.OnDespawn(parent);
    }

    private void UpdateView()
    {
        // Without a running event or a goal for this id, the row keeps what it last showed.
        if (_service.CurrentEvent is not { } running || _service.GetMilestoneTargetProgress(_id) is not { } goal)
        {
            return;
        }

        var isCollected = running.IsMilestoneRewardCollected(_id);
        // Ready and collected exclude each other. Ready shows the button, collected shows the
        // check mark with the bar, and otherwise the bar stands alone.
        var isReady = !isCollected && _service.IsMilestoneAchieved(_id);
        _label.SetFormat(LocalizationConstants.STEvent.MILESTONE_LABEL_DESC, goal.ToDouble());
        _progressHolder.SetActive(!isReady);
        _collect.Node.SetActive(isReady);
        // The command holds an id only while there is something to collect.
        _collect.Bind(isReady ? _id : null);
        _collected.SetActive(isCollected);
        // A collected step shows as full whatever the current count is. Otherwise progress stops
        // at the goal: 120 discs towards 100 read "100 / 100" and fill the bar to 1.
        var reached = isCollected ? goal : Currency.ClampMax(_service.CurrentDiscsProgress, goal);
        _progressText.Text = string.Create(CultureInfo.InvariantCulture, $"{reached.ToDouble():0} / {goal.ToDouble():0}");
        _progress.Init((float)(reached / goal));
    }

    private void ShowRewards()
    {
        // Clears the views of an earlier milestone, since a row can be initialized again with
        // another id.
        _pool.DespawnAll(_rewards);
        _otherReward.Node.SetActive(false);
        // Each reward applies a skin, so with several rewards the last one decides the colours.
        foreach (var reward in _service.GetMilestoneRewards(_id))
        {
            var id = reward.RewardId ?? "";
            switch (reward.RewardType)
            {
                // When there is no upgrade left for the manager, the talent given for cards is
                // shown instead of a card. This case has to stand before the general manager case,
                // which would match as well.
                case RewardTypes.Manager when _managers.GetModelById(id) is { IsUpgradeExist: false } learned:
                    Spawn<CurrencyView>().Initialize(CurrencyType.Talent, learned.TalentForCards.ToDouble());
                    Apply(STEventMilestoneSkinType.Stars);
                    break;
                case RewardTypes.Manager:
                    var card = Spawn<ManagerChestCardView>();
                    // The id can be the name of a rarity or the id of a manager. It is tried as a
                    // rarity first, then the manager's settings supply one, and failing both the
                    // default rarity is used.
                    card.Initialize(Enum.TryParse<RarityTypes>(id, out var rarity) ? rarity : _managers.GetSettings(id)?.RarityType ?? default, reward.RewardGain.ToDouble());
                    card.SetSimplifyView(true);
                    Apply(STEventMilestoneSkinType.Cards);
                    break;
                case RewardTypes.Currency:
                    var currency = id.ToEnum<CurrencyType>();
                    var money = Spawn<CurrencyView>();
                    money.Initialize(currency, reward.RewardGain.ToDouble());
                    // Takes a function instead of a value, so the rewards are read again at each
                    // call, for the id that the row has by then.
                    money.Follow(() => _service.GetMilestoneRewards(_id));
                    Apply(SkinOf(currency));
                    break;
                case RewardTypes.AvatarItem:
                    Spawn<AvatarItemView>().Initialize(id, rarityIndication: false);
                    Apply(STEventMilestoneSkinType.Bling);
                    break;
                default:
                    _otherReward.Sprite = _sprites.GetRewardSprite(reward.RewardType, id);
                    _otherReward.Node.SetActive(true);

                    // Chests are full of them.
                    Apply(STEventMilestoneSkinType.Cards);
                    break;
            }
        }
    }

    /// <summary>
    /// Currencies without colours of their own share the Bling look.
    /// </summary>
    private static STEventMilestoneSkinType SkinOf(CurrencyType currency) => currency switch
    {
        CurrencyType.Cash => STEventMilestoneSkinType.Cash,
        CurrencyType.Hard => STEventMilestoneSkinType.Gold,
        CurrencyType.Talent => STEventMilestoneSkinType.Stars,
        _ => STEventMilestoneSkinType.Bling,
    };

    /// <summary>
    /// Reward views must be spawned through here: one that is missing from _rewards would not go
    /// back to the pool with the others.
    /// </summary>
    private TView Spawn<TView>()
        where TView : class, IPoolable
    {
        var view = _pool.Spawn<TView>(_rewardsHolder);
        _rewards.Add(view);
        return view;
    }

    /// <summary>
    /// Background, substrate and pattern change together, so that a reused row keeps no part of its
    /// former look.
    /// </summary>
    private void Apply(STEventMilestoneSkinType type)
    {
        var skin = Array.Find(Skins, skin => skin.SkinType == type);
        (_background.Color, _substrate.Color, _pattern.Sprite) = (skin.Background, skin.Substrate, Art.Find(skin.Pattern));
    }

    [Template]
    private static Node Template()
    {
        // The command is made along with the view, because the tree attaches it to the button and
        // UpdateView binds the id to the same instance.
        var view = new STEventMilestoneView { _collect = new() };
        // The holder is kept apart from the ProgressView, so that UpdateView can hide the bar and
        // its text together.
        var bar = Kit.PercentBar("teal", out view._progress).AcrossBottom(68, 34).Out(out view._progressHolder)
            .Holding(Kit.Value(TextLook.SmallNumber).Fill(20, 2, 20, 2).Out(out view._progressText));
        // The words leave RewardsWidth + 40 = 290 free at the side of the rewards, so a wider
        // reward area narrows the text and the bar as well.
        return Kit.ListRow(Height).Out(out view._background).With(view).Holding(
            Kit.Picture("ui/rounded").Sized(RewardsWidth, Height - 36).Right(14, 4).Out(out view._substrate).Holding(
                Kit.Icon(size: 190).Center().Out(out view._pattern),
                Kit.Row(8).Fill().Out(out view._rewardsHolder),
                Kit.Icon(size: 180).Center().Asleep().Out(out view._otherReward)),
            new Node("Words").Fill(40, 0, RewardsWidth + 40, 0).Holding(
                Kit.Text(TextLook.Name.Left, wrap: true).AcrossTop(104, 26).Out(out view._label),
                bar,
                Kit.Button(ButtonLook.Lime, "collect").Sized(360, 112).BottomLeft(0, 18).With(view._collect).Asleep()),
            Kit.Icon("ui/check", 84).TopRight(6, 8).Asleep().Out(out view._collected));
    }
}

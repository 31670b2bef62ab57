using Korvalith.Engine.Composition;
using Korvalith.Engine.Scene;
using Korvalith.Game.Production.Songs;
using Korvalith.Game.Ui.Hints;
using Korvalith.Game.Ui.Pools;
using R3;

namespace Korvalith.Game.Ui.Money;

/// <summary>A reward in some currency. A tap explains the currency.</summary>
public sealed partial class CurrencyView : BasePoolable, IEnumView<CurrencyType>
{
    private readonly SerialDisposable _income = new();
    private SongService _songs = null!;
    private MoneyTagView _moneyTag = null!;
    private TextHintButtonCommand _hint = null!;

    public CurrencyType CurrencyType { get; private set; }

    [Inject]
    public void Construct(SongService songs)
    {
        _songs = songs;
        Life.Add(_income);
    }

    public void Initialize(CurrencyType value, double averageValue)
    {
        StopFollowing();
        CurrencyType = value;
        _moneyTag.Init(value, new Currency(averageValue));
        _hint.Initialize(value.ToTextHintType());
    }

    /// <summary>Writes what would be paid now, and anew after each song: Cash is paid by what songs earn.</summary>
    public void Follow(Func<double> amount) =>
        _income.Disposable = _songs.LastSongIncomeProperty.Subscribe(_ => _moneyTag.ChangeAmount(new Currency(amount())));

    /// <param name="rewards">Works out anew the rewards of which this is one.</param>
    public void Follow(Func<IEnumerable<RewardItem>> rewards) => Follow(() =>
        rewards().FirstOrDefault(reward => reward.RewardId == CurrencyType.ToString())?.RewardGain.ToDouble() ?? 0);

    public void StopFollowing() => _income.Disposable = null;

    public override void OnDespawn(Node? parent)
    {
        StopFollowing();
        base.OnDespawn(parent);
    }
}

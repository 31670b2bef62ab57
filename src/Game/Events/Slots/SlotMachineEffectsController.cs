/*
 * Plays back finished spins as a timed show and brings the chest's picture in line with the slot
 * service. OnCreated listens for ReadySpinResults; Visualize then builds one sequence, _show, that
 * starts the reels, sends rewards flying, stops the reels and ends in UpdateChestViewAll, which
 * redraws the chest from storage. Arrivals change only the views, so cutting a show short loses no
 * reward. _isSpinning marks that a show is on; Hurry and late arrivals check it. OnCreated must
 * run before UpdateChestViewAll or Clear, as both need _shine.
 */
using System.Numerics;
using Korvalith.Engine.Composition;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Motion;
using Korvalith.Engine.Scene;
using Korvalith.Game.Core.Config;
using Korvalith.Game.Core.Signals;
using Korvalith.Game.Data.Utils;
using Korvalith.Game.Production.Managers;
using Korvalith.Game.Production.Managers.Cards;
using Korvalith.Game.Ui.Effects;
using Korvalith.Game.Ui.Money;
using Korvalith.Game.Ui.Pools;
using Korvalith.Game.Ui.Presentation;
using R3;

namespace Korvalith.Game.Events.Slots;

/// <summary>
/// Shows how spins went that are long decided: the reels run, what was won flies into the chest, and the reels stop on the last spin's
/// symbols. A tap on the reels lets all of it hurry.
/// </summary>
public sealed partial class SlotMachineEffectsController : Component
{
    private const float SpinBaseTime = 1;
    private const float SpinTimeStep = 0.2f;
    private const float DelayBeforeStopTimeStep = 0.5f;
    private const float StoppingTime = 0.5f;
    private const float AfterStopDelay = 2;
    private const float MoveRewardTime = 1;
    private const float ChestBlinkTime = 0.3f;
    private const float ChestBlinkScale = 1.1f;
    private const float RunUp = 0.3f;
    private const float UsualSpeed = 10;
    private const float BatchSpeed = 20;
    /// <summary>
    /// Above this count, not at it, the reels take BatchSpeed: 10 spins still run at 10 cells a
    /// second, 11 spins at 20.
    /// </summary>
    private const int ManySpins = 10;
    private const float Haste = 4;
    private const float SmallestAmount = 0.0001f;

    private readonly ReactiveProperty<bool> _isSpinning = new();
    private readonly List<ManagerChestCardView> _cards = [];
    private readonly List<CurrencyView> _currencies = [];
    private SpriteResourcesService _sprites = null!;
    private GeneralPool _pool = null!;
    private ViewConfig _viewConfig = null!;
    private SlotMachineService _slots = null!;
    private ManagerSlotService _managers = null!;
    private SignalBus _signals = null!;
    private Sequence? _show;
    private Tween? _blink;
    private Tween _shine = null!;

    public ReadOnlyReactiveProperty<bool> IsSpinning => _isSpinning;

    [Inject]
    public void Construct(
        SpriteResourcesService sprites, GeneralPool pool, ViewConfig viewConfig, SlotMachineService slots, ManagerSlotService managers, SignalBus signals)
    {
        (_sprites, _pool, _viewConfig, _slots, _managers, _signals) = (sprites, pool, viewConfig, slots, managers, signals);
        Life.Add(_isSpinning);
    }

    public void Init() => _reels.Init();

    /// <summary>
    /// Killing the sequence skips its last step, so the state which that step would leave behind is
    /// set here. With _isSpinning false, rewards still in flight land without effect.
    /// </summary>
    public void Clear()
    {
        _show?.Kill();
        _blink?.Kill();
        _isSpinning.Value = false;
        _reels.Clear();
        _lever.Rest();
        _lights.IsWinning = false;
        UpdateChestViewAll();
    }

    /// <summary>Shows what the chest really holds.</summary>
    public void UpdateChestViewAll()
    {
        // The old views go back to the pool before new ones are spawned into the same lists.
        // Amounts come from the whole storage (useSpinSessionList is false), not from the last
        // spins alone.
        _pool.DespawnAll(_cards);
        _pool.DespawnAll(_currencies);
        if (_slots.GetCurrentChestSetting() is { } chest)
        {
            _chestIcon.Sprite = _chestFlash.Sprite = _sprites.GetSprite(SpriteResourcesService.Chests + chest.SkinName);
        }

        _pool.SpawnEnumViews<RarityTypes, ManagerChestCardView>(
            rarity => _slots.GetCurrentRewardValueFromStorage<RarityTypes>(rarity, useSpinSessionList: false), _cards, _miniCardsContainer, SmallestAmount);
        _cards.ForEach(card => card.SetSimplifyView(true));
        _pool.SpawnEnumViews<CurrencyType, CurrencyView>(ValueOf, _currencies, _currenciesHolder, SmallestAmount);
        // Follow gets a function, not a number, so the view can read the stored amount anew;
        // Visualize ends this before rewards start to fly.
        _currencies.ForEach(view => view.Follow(() => ValueOf(view.CurrencyType.ToString())));

        var isFull = _slots.RewardItems.Count > 0;
        _tapOnChest.SetActive(isFull);
        _noRewardNow.SetActive(!isFull);
        SetChestInteractable(isFull);
        _glow.SetActive(false);

        double ValueOf(string currency) => _slots.GetCurrentRewardValueFromStorage<CurrencyType>(currency, useSpinSessionList: false);
    }

    protected override void OnCreated()
    {
        _shine = _chestShine.CreateGlowSequence(1.2f, 5);
        Life.Add(_signals.GetStream<SlotMachineSignals.ReadySpinResults>().Where(_ => IsRunning).Subscribe(result => Visualize(result.Spins, result.LastResultIds)));
        Life.Add(Stage.Pointers.Click(_reelsContainer).Subscribe(_ => Hurry()));
    }

    /// <summary>
    /// Lays out the whole show in advance. A single spin has the 0.3 s run-up and 1 s of spinning
    /// before the reels are told to stop. With ten spins and ten rewards, nine fly off 0.2 s apart,
    /// 1.8 s in all, and the tenth waits until the reels have stopped.
    /// </summary>
    private void Visualize(int spins, string[] symbols)
    {
        _show?.Kill();
        _isSpinning.Value = true;
        SetChestInteractable(false);
        _noRewardNow.SetActive(false);
        _tapOnChest.SetActive(false);
        _lights.IsWinning = false;
        _lever.Pull();
        Play(GameConstants.CasinoRouletteLaunch);

        // The chest already holds what is yet to fly into it.
        _currencies.ForEach(view => view.StopFollowing());
        // A copy, because the next SpinRequest clears the session list, while the callbacks below
        // need the rewards later.
        RewardItem[] won = [.. _slots.SpinSessionRewardItems];
        var isBatch = spins > 1;
        var time = isBatch ? SpinTimeStep * spins : SpinBaseTime;
        var step = time / spins;
        _reels.StartSpinning(spins > ManySpins ? BatchSpeed : UsualSpeed);
        _glow.SetActive(isBatch);
        _show = Tweens.Sequence().Wait(RunUp).Call(() => PlaySpinning(time, isBatch));
        if (isBatch)
        {
            foreach (var reward in won.SkipLast(1))
            {
                _show.Call(() => Fly(reward, step, () => Arrive(reward))).Wait(step);
            }
        }
        else
        {
            _show.Wait(time);
        }

        _show.Call(() =>
        {
            _glow.SetActive(false);
            Play(GameConstants.CasinoRouletteStop);
            _reels.EndSpinning(symbols, DelayBeforeStopTimeStep, StoppingTime);
        });
        // With three reels the last begins to brake after 2 s and rests at 2.5 s. The wait is 2 +
        // 2 - 1 = 3 s, so the last reward lands 4 s after the stop was ordered. The first term
        // repeats the delays that the reels controller gives its reels, so the two must change
        // together.
        _show.Wait(((Const.SlotsCount - 1) * 2 * DelayBeforeStopTimeStep) + AfterStopDelay - MoveRewardTime);
        if (won.Length > 0)
        {
            var last = won[^1];
            _show.Call(() => Fly(last, MoveRewardTime, () =>
            {
                Play(GameConstants.CasinoNSpinsSingle);
                Arrive(last);
            }));
        }

        // The wait covers the last flight and the blink. The redraw from storage then replaces
        // whatever the arrivals have shown and lets the currency views follow again.
        _show.Wait(MoveRewardTime + ChestBlinkTime).Call(() =>
        {
            UpdateChestViewAll();
            _lights.IsWinning = _slots.IsSpinSessionContainsNonCashRewards();
            _isSpinning.Value = false;
        });
        _show.For(this);
    }

    /// <summary>
    /// Both clocks must change together: _show times the flights and the stop, while the reels keep
    /// a pace of their own. The factor is set, not multiplied, so further taps add nothing, and the
    /// next show starts at normal pace.
    /// </summary>
    private void Hurry()
    {
        if (_isSpinning.Value && _show is { } show)
        {
            show.TimeScale = Haste;
            _reels.Hurry(Haste);
        }
    }

    private void PlaySpinning(float time, bool isBatch)
    {
        // The sound is picked by rounded length: 2 spins last 0.4 s and take the shortest, 10 last
        // 2 s and take the middle one, 50 last 10 s and take the longest, as does anything that
        // rounds to 3 or more.
        var seconds = (int)MathF.Round(time);
        Play(seconds < 2 ? GameConstants.CasinoRouletteSpin1 : seconds == 2 ? GameConstants.CasinoRouletteSpin2 : GameConstants.CasinoRouletteSpin10);
        if (isBatch)
        {
            Play(seconds < 2 ? GameConstants.CasinoNSpins1 : seconds == 2 ? GameConstants.CasinoNSpins2 : GameConstants.CasinoNSpins10);
        }
    }

    /// <summary>
    /// The flight runs outside _show, so its length is divided by the pace here: 1 s becomes 0.25 s
    /// at Haste. The pace is read once, at take-off. If a tap comes later, _show can end before the
    /// flight does; _isSpinning is then false and the arrival is dropped, since the chest has
    /// already been redrawn.
    /// </summary>
    private void Fly(RewardItem reward, float seconds, Action onArrival)
    {
        var pace = _show?.TimeScale ?? 1;
        // The start is a random point around the container's origin, up to 0.4 of the width and
        // 0.25 of the height to either side: for 674 by 346 that is about 270 and 87.
        var area = _reelsContainer.Size * new Vector2(0.4f, 0.25f);
        var start = _reelsContainer.ToWorld(new Vector3(Around(area.X), Around(area.Y), 0));
        var end = _slots.IsRespinReward(reward) ? _spinButton.WorldPosition : _chestIcon.Node.WorldPosition;
        _signals.RunEffectReward(PictureOf(reward), seconds / pace, start, end, FXLayer.PopUp);
        Tweens.Delayed(seconds / pace, () =>
        {
            if (_isSpinning.Value)
            {
                onArrival();
            }
        }).For(this);
    }

    private static float Around(float range) => range * ((2 * Random.Shared.NextSingle()) - 1);

    /// <summary>
    /// A respin has flown to the spin button, so for it the chest neither gains a view nor blinks.
    /// </summary>
    private void Arrive(RewardItem reward)
    {
        if (_slots.IsRespinReward(reward))
        {
            return;
        }

        ShowInChest(reward);
        _blink?.Kill();
        _blink = SequenceBuilder.ResolveBlinkSequence(_chestIcon, _chestFlash, ChestBlinkTime, ChestBlinkScale);
    }

    private void ShowInChest(RewardItem reward)
    {
        var gain = reward.RewardGain.ToDouble();
        if (reward.RewardType == RewardTypes.Manager)
        {
            var rarity = _managers.GetRarityType(reward.RewardId);
            Find(_cards, card => card.RarityType == rarity, _miniCardsContainer).Initialize(rarity, gain);
            // Find may have spawned the card just now, and a new one has not been simplified yet.
            _cards.ForEach(card => card.SetSimplifyView(true));
        }
        else
        {
            var currency = reward.RewardId.ToEnum(CurrencyType.Nope);
            Find(_currencies, view => view.CurrencyType == currency, _currenciesHolder).Initialize(currency, gain);
        }
    }

    /// <summary>
    /// A spawned view also joins the list; otherwise the next DespawnAll would miss it, and the
    /// next reward of its kind would spawn a second one.
    /// </summary>
    private T Find<T>(List<T> views, Predicate<T> isWanted, Node parent)
        where T : class, IPoolable
    {
        if (views.Find(isWanted) is { } shown)
        {
            return shown;
        }

        var view = _pool.Spawn<T>(parent);
        views.Add(view);
        return view;
    }

    /// <summary>
    /// Whatever is neither a manager nor a currency gets the respin picture; the result is null if
    /// no configured view has that id.
    /// </summary>
    private Sprite? PictureOf(RewardItem reward) => reward.RewardType switch
    {
        RewardTypes.Manager => _viewConfig.ManagerRarityMini.Of(_managers.GetRarityType(reward.RewardId)),
        RewardTypes.Currency => _viewConfig.GetImageForCurrency(reward.RewardId.ToEnum(CurrencyType.Nope)),
        _ => Array.Find(_viewConfig.SlotMachineItemViews, view => view.Id == SlotMachineService.RespinItemKey)?.Icon,
    };

    /// <summary>
    /// The button, the shine's node and its tween switch together, so the chest shines just while
    /// it can be tapped.
    /// </summary>
    private void SetChestInteractable(bool isInteractable)
    {
        _getChest.Interactable = isInteractable;
        _chestShine.Node.SetActive(isInteractable);
        if (isInteractable)
        {
            _shine.Play();
        }
        else
        {
            _shine.Pause();
        }
    }

    private void Play(string sound) => _signals.Fire(new AudioSignals.PlayAudioRequest(sound));
}

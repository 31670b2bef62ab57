/*
 * Ties ad requests to buttons through generic base commands; the reward request also names an ad
 * type and a reward item.
 */
using Korvalith.Game.Ui.Commands;

namespace Korvalith.Game.Store.Ads;

public sealed class AdRewardButtonCommand : SignalStructClassParamsButtonCommand<AdsSignals.AdRewardRequest, AdType, RewardItem>;

public sealed class AdsConnectButtonCommand : SignalWithoutParamsButtonCommand<AdsSignals.AdsConnectRequest>;

public sealed class WatchAdsButtonCommand : SignalWithoutParamsButtonCommand<MonetizationSignals.WatchVideoAdsRequest>;

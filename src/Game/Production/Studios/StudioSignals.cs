using Korvalith.Game.Core.Signals;

namespace Korvalith.Game.Production.Studios;

public static class StudioSignals
{
    public abstract class StudioSignalClassParam : SignalClassParam<string>
    {
        public string? StudioId => Param;
    }

    public sealed class PurchaseStudioRequest : StudioSignalClassParam;

    public sealed class StudioPurchased : StudioSignalClassParam;

    /// <summary>Whatever shows studios reads their state again.</summary>
    public sealed class StudioUpdated;

    /// <summary>Moves on by one studio, or back by one.</summary>
    public sealed class SwitchStudio : SignalStructParam<int>
    {
        public int UpdateIndex => Param;
    }

    /// <summary>The screen shows another studio now.</summary>
    public sealed class StudioSwitched(int index)
    {
        public int Index { get; } = index;
    }

    public sealed class ChangeStudioRequest(int index)
    {
        public int Index { get; } = index;
    }

    public sealed class ScreenTapRequest(bool ignoreTimer = false)
    {
        /// <summary>Developers may tap as fast as they like.</summary>
        public bool IgnoreTimer { get; } = ignoreTimer;
    }

    public sealed class ScreenTapDone(Currency value)
    {
        /// <summary>The Cash that the tap earned.</summary>
        public Currency Value { get; } = value;
    }

    /// <summary>The song's time is over.</summary>
    public sealed class CreateSongRequest(float delay)
    {
        /// <summary>Seconds.</summary>
        public float Delay { get; } = delay;
    }

    /// <summary>A finished song counts towards the album.</summary>
    public sealed class SongCreated;

    public sealed class SongIncomeChanged;

    public sealed class TotalHypeChanged;

    /// <summary>The studios' levels grant other bonuses than before.</summary>
    public sealed class BonusesUpdated;

    public sealed class ShowLevelUpStudio(IReadOnlyList<string> bonusesIds)
    {
        public IReadOnlyList<string> BonusesIds { get; } = bonusesIds;
    }
}

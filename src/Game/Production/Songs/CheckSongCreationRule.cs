using Korvalith.Engine.Composition;
using Korvalith.Game.Core.Timers;
using Korvalith.Game.Production.Studios;
using Korvalith.Game.Tutorial;
using Korvalith.Game.Tutorial.Scenarios;

namespace Korvalith.Game.Production.Songs;

/// <summary>Records one song after another while the instruments earn and nobody is on stage.</summary>
public sealed class CheckSongCreationRule(SignalBus signals, SongService songs, ITutorials tutorials) : BaseGameTickRule
{
    // Lets the tutorial show the first songs.
    private const float TutorialDelay = 1.2f;

    protected override void GameTick()
    {
        if (!songs.CanFillSongProgress || songs.SongIncome.IsZero())
        {
            return;
        }

        songs.SetRemainSecondsToEndSong(songs.RemainSecondsToEndSong.CurrentValue - DeltaTime);
        if (songs.RemainSecondsToEndSong.CurrentValue <= 0)
        {
            signals.Fire(new StudioSignals.CreateSongRequest(tutorials.IsTutorialActive<TutorialStartGame2>() ? TutorialDelay : 0));
        }
    }
}

/*
 * Covers its parent with a touch area that takes touches for a short while after a concert or a
 * loot box window ends. Two clocks, both reset by Catch, decide in Update when it lets go.
 */
using Korvalith.Engine.Composition;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Scene;
using Korvalith.Game.Production.Concerts;
using Korvalith.Game.Progression.Chests;
using Korvalith.Game.Ui;
using Korvalith.Game.Ui.Screens;
using Korvalith.Game.Ui.Windows;
using R3;

namespace Korvalith.Game.Production.Studios.Room;

/// <summary>Catches the last taps at a concert or a chest, which come too late and aren't meant for what has appeared in its place.</summary>
public sealed class LateTaps : Component, IUpdated
{
    private const float Rest = 0.5f;
    private const float LongestWait = 1.5f;

    /// <summary>
    /// Both clocks start at their limits, so nothing is caught before the first Catch.
    /// </summary>
    private float _sinceTap = Rest;
    private float _sinceEnd = LongestWait;
    private bool _isConcertOver;

    [Inject]
    public void Construct(SignalBus signals, GameScreenManager screens)
    {
        Life.Add(signals.GetStream<ConcertSignals.EndConcertRequest>().Subscribe(_ => _isConcertOver = true));
        Life.Add(signals.GetStream<ViewSignals.Hidden>().Where(hidden => hidden.IsEqual<LootboxWindowPresenter>()).Subscribe(_ => Catch()));
        // The end of a concert is only noted at first. Catching starts when the Studio screen
        // appears, and Catch clears the note so that later visits to the studio aren't affected.
        Life.Add(screens.ActiveScreenTypeAsObservable.Where(screen => _isConcertOver && screen == ScreenType.Studio).Subscribe(_ => Catch()));
    }

    public void Update(float seconds)
    {
        _sinceEnd += seconds;
        _sinceTap = Stage.Pointers.IsDown || Stage.Pointers.Pressed ? 0 : _sinceTap + seconds;
        // Half a second without a tap ends the catching. Somebody who taps every 0.3 seconds is
        // held off until 1.5 seconds have passed.
        Node.Need<TouchArea>().Raycast = _sinceEnd < LongestWait && _sinceTap < Rest;
    }

    private void Catch()
    {
        _isConcertOver = false;
        _sinceEnd = 0;
        _sinceTap = 0;
        // Takes effect immediately instead of at the next Update.
        Node.Need<TouchArea>().Raycast = true;
    }

    internal static Node Build() => new Node("LateTaps").Fill().With(new TouchArea { Raycast = false }, new LateTaps());
}

/*
 * Shows which song of the album is being made and lets the income float up when a song is
 * finished. Both follow SongService.SongsCreated, and the number also follows ConcertUpdated.
 * Build makes the nodes and fills the label, which Construct then needs.
 */
using Korvalith.Engine.Composition;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Scene;
using Korvalith.Game.Production.Concerts;
using Korvalith.Game.Ui;
using Korvalith.Game.Ui.Effects;
using Korvalith.Game.Ui.Presentation;
using Korvalith.Game.Ui.Screens;
using R3;

namespace Korvalith.Game.Production.Songs.Widgets;

/// <summary>The number of the song in the album. What a finished song paid rises from here.</summary>
public sealed class AlbumView : Component
{
    private const float IncomeSize = 48;

    private SignalBus _signals = null!;
    private SongService _songs = null!;
    private SongSettings _settings = null!;
    private GameScreenManager _screens = null!;
    private ViewConfig _viewConfig = null!;
    private Label _progress = null!;

    [Inject]
    public void Construct(SignalBus signals, GameScreenManager screens, SongSettings settings, SongService songs, ViewConfig viewConfig)
    {
        (_signals, _screens, _settings, _songs, _viewConfig) = (signals, screens, settings, songs, viewConfig);
        Life.Add(signals.GetStream<ConcertSignals.ConcertUpdated>().Subscribe(_ => ShowNumber()));
        Life.Add(songs.SongsCreated.Subscribe(_ => ShowNumber()));
        // A reactive property emits its present value on subscribing. Skipping it keeps an income
        // from floating up before a song is finished.
        Life.Add(songs.SongsCreated.Skip(1).Subscribe(_ => FloatIncome()));
    }

    /// <summary>
    /// SongLevel counts finished songs, so level 0 shows 1. IncreaseSongLevel sets the level before
    /// it raises SongsCreated, so the number is already the new one here.
    /// </summary>
    private void ShowNumber() => _progress.Text = new Currency(_songs.SongLevel + 1).ToAbbreviationWithoutDivider(CurrencyType.Nope);

    private void FloatIncome()
    {
        if (_screens.ActiveScreenType == ScreenType.Studio && _viewConfig.GetCurrencyInfo(_settings.IncomeCurrencyType) is { } look)
        {
            // CreateSong pays SongIncome and then raises the count, so this is the amount just
            // paid.
            var text = $"{look.SpriteTag} {_songs.SongIncome.ToAbbreviation(_settings.IncomeCurrencyType)}";
            _signals.RunEffectCurrencyAmount(text, look, Node.WorldPosition, 0, FXLayer.Screen, IncomeSize);
        }
    }

    /// <summary>
    /// The label has to be set before Construct runs, because its subscription to SongsCreated
    /// writes the text at once.
    /// </summary>
    internal static Node Build()
    {
        var view = new AlbumView();
        return Kit.Icon("Albums/album_1", 110).Named("Album").With(view).Holding(
            Kit.Picture("ui/round_plum").Sized(58, 60).BottomRight(-8, -8).Holding(Kit.Value(TextLook.SmallNumber).Fill(6, 6, 6, 4).Out(out view._progress)));
    }
}

/*
 * Draws one story stop on the map: a book to open, a lock, the concert it waits at and its reward.
 * Template builds the nodes and fills the fields, Initialize sets what stays the same for a story,
 * and Show and SetNear bring in the changing state. Each of these two keeps its half of the
 * condition for the concert's name, which UpdateName joins, so they may come in any order.
 */
using System.Numerics;
using Korvalith.Engine.Composition;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Scene;
using Korvalith.Game.Core.Localization;
using Korvalith.Game.Data.Utils;
using Korvalith.Game.Ui;
using Korvalith.Game.Ui.Buttons;
using Korvalith.Game.Ui.Pools;
using Korvalith.Game.Ui.Presentation;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Game.Progression.Road.Map;

/// <summary>A stop of the road at which a story waits, and what it pays the first time.</summary>
public sealed class RoadToGloryElementView : BasePoolable
{
    private readonly StoryOpener _opener = new();
    private SpriteResourcesService _sprites = null!;
    private Image _book = null!;
    private Image _rewardIcon = null!;
    private Label _amount = null!;
    private LocalizationText _concert = null!;
    private Node _reward = null!;
    private Node _lock = null!;
    private bool _isReached;
    private bool _isNear;

    [Inject]
    public void Construct(SpriteResourcesService sprites) => _sprites = sprites;

    public void Initialize(StorySettings story, Vector2 position)
    {
        Node.AnchoredPosition = position;
        _opener.Bind(story.Id);
        _rewardIcon.Sprite = _sprites.GetRewardSprite(story.RewardType, story.ItemId);
        _amount.Text = $"x{new Currency(story.Income).ToAbbreviation(story.ItemId.ToEnum(CurrencyType.Nope))}";
        // Concerts are counted from 0 inside and from 1 for the player: a parsed 4 reads as 5.
        _concert.SetFormat("concertId", GameExtensions.ParseConcertNumber(story.ConcertId) + 1);
    }

    /// <param name="isReached">Whether the concert of the story was won.</param>
    /// <param name="isTaken">Whether the player has been paid for it.</param>
    public void Show(bool isReached, bool isTaken)
    {
        _isReached = isReached;
        UpdateName();
        _lock.SetActive(!isReached);
        // The reward is seen only between winning the concert and being paid; afterwards the book
        // stays open to touch but is dimmed to 0.6.
        _reward.SetActive(isReached && !isTaken);
        _book.Color = _book.Color.WithAlpha(isTaken ? 0.6f : 1);
        _opener.ChangeInteractability(isReached);
    }

    /// <summary>From afar nobody could read where the story waits.</summary>
    public void SetNear(bool isNear)
    {
        _isNear = isNear;
        UpdateName();
    }

    /// <summary>
    /// Name and reward take nearly the same place under the book. The name needs an unreached stop
    /// and the reward a reached one, so they do not cover each other.
    /// </summary>
    private void UpdateName() => _concert.Node.SetActive(_isNear && !_isReached);

    [Template]
    private static Node Template()
    {
        var view = new RoadToGloryElementView();
        var book = Kit.Icon("Map/story", 120).Named("Story").Fill();
        view._book = book.Need<Image>();
        return new Node("Stop") { Components = { view } }.Sized(120, 120).Holding(
            new Node("Button") { Components = { new TouchArea(), new CustomButton { Slab = book }, view._opener }, Children = { book } }.Fill(),
            Kit.Icon("ui/lock", 56).BottomRight(-6, -4).Out(out view._lock),
            Kit.Text(TextLook.SmallNumber).Sized(240, 46).Bottom(-44).Out(out view._concert),
            new Node("StoryReward").Sized(170, 56).Bottom(-52).Out(out view._reward).Holding(
                Kit.Icon(size: 56).Left().Out(out view._rewardIcon),
                Kit.Value(TextLook.SmallNumber.Left).Fill(64, 0, 0, 0).Out(out view._amount)));
    }
}

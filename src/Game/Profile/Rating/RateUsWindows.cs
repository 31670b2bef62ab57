/*
 * Builds the rating window and the two windows that can follow it. In the first, pressing a star
 * redraws the row and binds its index to the submit command, whose button also hides the window.
 * RateUsAnswer gives both followers the same layout; they differ in text key, icon and command,
 * one firing the high rating signal and the other opening the feedback form.
 */
using Korvalith.Engine.Composition;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Scene;
using Korvalith.Engine.Ui;
using Korvalith.Game.Ui;
using Korvalith.Game.Ui.Commands;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Game.Profile.Rating;

/// <summary>Five stars to press.</summary>
public sealed class RateUsWindowPresenter : AnimatedPopUpView
{
    /// <summary>
    /// The highest index, not the number of stars: 0 to 4 makes five, hence the + 1 in the array
    /// size and the &lt;= in the loops.
    /// </summary>
    private const int MaxRate = 4;

    private readonly Sprite? _starFull = Art.Find("ui/star_full");
    private readonly Sprite? _starEmpty = Art.Find("ui/star_empty");
    private readonly Image[] _stars = new Image[MaxRate + 1];
    private SubmitInternalRatingButtonCommand _rateButton = null!;

    [Inject]
    public void Construct()
    {
        for (var i = 0; i <= MaxRate; i++)
        {
            // Each handler needs its own copy. A for loop has a single variable for all its
            // rounds, so handlers capturing i would all pass 5.
            var rating = i;
            _stars[i].Node.Need<Button>().Click.Add(() => ShowRating(rating));
        }

        // Starts with all stars full and binds a rating, so the submit button has a value before
        // any star is pressed.
        ShowRating(MaxRate);
    }

    private void ShowRating(int rating)
    {
        for (var i = 0; i <= MaxRate; i++)
        {
            // A rating of 2 fills the stars 0, 1 and 2, so three of them.
            _stars[i].Sprite = i <= rating ? _starFull : _starEmpty;
        }

        // Binds the index, so the fifth star submits 4; RateUsRule compares on the same scale.
        _rateButton.Bind(rating);
    }

    [Template]
    private static Node Template()
    {
        var view = new RateUsWindowPresenter { _rateButton = new SubmitInternalRatingButtonCommand() };
        var stars = Kit.Row(14).Named("Stars").AcrossTop(160, 230);
        for (var i = 0; i <= MaxRate; i++)
        {
            // The stars are stored here while the tree is built, because Construct looks up their
            // buttons through this array.
            stars.Holding(Kit.Icon("ui/star_full", 150).With(new TouchArea(), new Button()).Out(out view._stars[i]));
        }

        return Kit.PopUp(Kit.WindowFrame(
            "rateUsTitle",
            Kit.Text(TextLook.Body.Sized(42), "rateUsText", wrap: true).AcrossTop(190, 10),
            stars,
            Kit.Button(ButtonLook.Gold, "rateUsButton").Sized(460, 140).Bottom().With(view._rateButton, new HideViewButtonCommand())).Sized(960, 830)).With(view);
    }
}

/// <summary>Leads a happy player to the game's page.</summary>
public sealed class RateUsHighRateWindowPresenter : AnimatedPopUpView
{
    [Template]
    private static Node Template() => RateUsAnswer.Build(
        "rateUsHigh", "ui/heart", new SubmitHighRatingButtonCommand()).With(new RateUsHighRateWindowPresenter());
}

/// <summary>Leads an unhappy player to the form.</summary>
public sealed class RateUsLowRateWindowPresenter : AnimatedPopUpView
{
    [Template]
    private static Node Template() => RateUsAnswer.Build(
        "rateUsLow", "ui/edit", new ShowViewButtonCommand(nameof(FeedbackWindowPresenter)) { HideAllPreviousWindows = false }).With(new RateUsLowRateWindowPresenter());
}

internal static class RateUsAnswer
{
    /// <summary>
    /// The key is a stem: "rateUsLow" leads to rateUsLowTitle, rateUsLowText and rateUsLowButton.
    /// The button carries two commands, the given one and the one that hides the window.
    /// </summary>
    public static Node Build(string key, string icon, AbstractButtonCommand command) => Kit.PopUp(Kit.MessageFrame(
        Kit.WindowTitle($"{key}Title"),
        Kit.Icon(icon, 190),
        Kit.Paragraph(TextLook.Body.Sized(42), $"{key}Text").Sized(820, 60),
        Kit.Button(ButtonLook.Gold, $"{key}Button").Sized(520, 140).With(command, new HideViewButtonCommand())).Sized(960, 830).Holding(Kit.CloseButton()));
}

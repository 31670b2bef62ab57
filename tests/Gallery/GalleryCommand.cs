/*
 * Serves the gallery's command line: it lists the page names, or renders pages to pictures without
 * a visible window. Run picks the pages, has Request.Read check the remaining arguments, and
 * passes each page to Render. Render builds the page on a fresh stage, plays the clicks and the
 * waiting time, and draws the result. One Offscreen serves the whole run, while stage and view
 * live for a single page.
 */
using System.Globalization;
using System.Numerics;
using Korvalith.Desktop.Host;
using Korvalith.Engine.Scene;
using SkiaSharp;

namespace Korvalith.Gallery;

/// <summary>Lists the pages, or renders one, or all side by side, in virtual time and writes the pictures.</summary>
internal static class GalleryCommand
{
    private const string Usage =
        """
        usage: gallery [NAME OUT.png [--size WxH] [--after SECONDS] [--click X,Y]... [--language CODE]]
               gallery sheets FOLDER [the same]
        """;

    /// <summary>Stands for every page; the file is a folder then.</summary>
    private const string Sheets = "sheets";

    private const double SecondsBeforeClick = 1;

    /// <summary>
    /// Returns 0 on success, 1 when no page has the name and 2 when the options are wrong. The name
    /// is checked first, so an unknown page with bad options gives 1.
    /// </summary>
    public static int Run(string[] arguments)
    {
        if (arguments.Length == 0)
        {
            foreach (var page in Pages.All)
            {
                Console.WriteLine(page.Name);
            }

            return 0;
        }

        var wanted = Pages.All.Where(page => arguments[0] == Sheets || page.Name == arguments[0]).ToArray();
        if (wanted.Length == 0)
        {
            Console.Error.WriteLine($"There is no page \"{arguments[0]}\"; `gallery` lists them.");
            return 1;
        }

        if (Request.Read(arguments.AsSpan(1)) is not { } request)
        {
            Console.Error.WriteLine(Usage);
            return 2;
        }

        var offscreen = new Offscreen();
        if (arguments[0] == Sheets)
        {
            // The sheets need one size for all pictures, so the pages' own Window is ignored here;
            // a single page below does use it as its default.
            var window = request.Window ?? (562, 1218);
            var sheets = new ContactSheets(request.File, window.Width, window.Height);
            foreach (var page in wanted)
            {
                using var picture = Render(page, request, window, offscreen);
                sheets.Add(page.Name, picture);
            }

            sheets.Finish();
        }
        else
        {
            using var picture = Render(wanted[0], request, request.Window ?? wanted[0].Window, offscreen);
            using var file = File.Create(request.File);
            picture.Encode(file, SKEncodedImageFormat.Png, 100);
        }

        return 0;
    }

    /// <summary>
    /// The caller owns the returned bitmap and has to dispose of it.
    /// </summary>
    private static SKBitmap Render(IGalleryPage page, Request request, (int Width, int Height) window, Offscreen offscreen)
    {
        var (width, height) = window;
        using var view = new StageView(offscreen.Device) { IsStill = true };
        using var stage = new Stage(StageView.Phone);
        view.Serve(stage);
        view.Suit(stage, width, height);
        // Must be set before Build, because KitStage reads the language while it composes the
        // game.
        KitStage.Language = request.Language;
        page.Build(stage);
        // In pixels of the picture, from its upper left corner, as one reads them off an earlier one.
        foreach (var click in request.Clicks)
        {
            // Each click waits a second first and then holds for 0.1. Two clicks with --after 3
            // therefore play 1.1 + 1.1 + 3 = 5.2 seconds after Build.
            stage.Play(SecondsBeforeClick);
            Click(stage, StageView.ToScreen(click, width, height));
        }

        stage.Play(request.Seconds);
        var picture = offscreen.Draw(width, height, target => view.Draw(stage, target));
        Console.WriteLine($"{page.Name}: {width}x{height}, {view.DrawCalls} draw calls");
        return picture;
    }

    private static void Click(Stage stage, Vector2 onScreen)
    {
        stage.Pointers.Press(onScreen);
        stage.Play(0.1);
        stage.Pointers.Release(onScreen);
    }

    /// <summary>
    /// A null Window means that no size was asked for, which leaves the default to Run.
    /// </summary>
    private sealed record Request(string File, (int Width, int Height)? Window, double Seconds, IReadOnlyList<Vector2> Clicks, string Language)
    {
        public static Request? Read(ReadOnlySpan<string> arguments)
        {
            // One file name plus option pairs makes an odd count. This also turns away an empty
            // list, so arguments[0] and every arguments[i + 1] below exist.
            if (arguments.Length % 2 == 0)
            {
                return null;
            }

            // The request keeps this very list, and copies made by with share it, so clicks added
            // later still reach the result.
            var clicks = new List<Vector2>();
            var request = new Request(arguments[0], null, 1, clicks, "en");
            for (var i = 1; i < arguments.Length; i += 2)
            {
                var numbers = Numbers(arguments[i + 1]);
                switch (arguments[i], numbers)
                {
                    // Sizes are cut to whole pixels. NaN fails the range test, so text that is no
                    // number ends in the default case.
                    case ("--size", [>= 1 and <= 8192, >= 1 and <= 8192]):
                        request = request with { Window = ((int)numbers[0], (int)numbers[1]) };
                        break;
                    case ("--after", [>= 0]):
                        request = request with { Seconds = numbers[0] };
                        break;
                    case ("--click", [_, _]):
                        clicks.Add(new Vector2((float)numbers[0], (float)numbers[1]));
                        break;
                    case ("--language", _):
                        request = request with { Language = arguments[i + 1] };
                        break;
                    default:
                        return null;
                }
            }

            return request;
        }

        /// <summary>
        /// \"562x1218\" gives 562 and 1218, and \"fr\" gives a single NaN, which --language
        /// ignores. As the comma separates, decimals need a point.
        /// </summary>
        private static double[] Numbers(string text) =>
            [.. text.Split('x', ',').Select(part => double.TryParse(part, CultureInfo.InvariantCulture, out var number) ? number : double.NaN)];
    }
}

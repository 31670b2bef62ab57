/*
 * Builds the pages of the developers' panel and keeps them up to date. A page comes from its
 * static Build, which lays out the fixed nodes and stores the column for the rows in the new
 * component. The injected Construct then fills that column, so it needs a page made by Build. What
 * changes later is written into existing labels and marks, by Update, a subscription or a press,
 * and rows are not built anew. Rows are laid out against the one width in DevKit.
 */
using System.Globalization;
using Korvalith.Engine.Composition;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Geometry;
using Korvalith.Engine.Platform;
using Korvalith.Engine.Scene;
using Korvalith.Engine.Settings;
using Korvalith.Engine.Ui;
using Korvalith.Game.Ui;
using R3;

namespace Korvalith.DevTools;

/// <summary>Pieces of the developers' pages, which speak one language only.</summary>
internal static class DevKit
{
    public const float Width = 1060;

    public static TextLook Text { get; } = TextLook.BodyOnDark.Sized(30).Left;

    public static Node Heading(string text) => Kit.Value(TextLook.Heading.Sized(38).Left.In(Palette.Gold), text).Sized(Width, 58);

    public static Node Field(string hint, string value, float width, out TextField field)
    {
        field = new TextField { Size = 32, Placeholder = hint, Text = value };
        // The placeholder is gone as soon as the field holds something, so a field that begins
        // with a value also gets its hint as a small note on the right.
        var name = Kit.Value(TextLook.Note.Sized(22).Right, value.Length == 0 ? "" : hint).Fill(width / 2, 12, 20, 16);
        return Kit.Picture("ui/input").Sized(width, 88).Holding(name, new Node("Field").Fill(22, 10, 16, 20).With(field));
    }

    public static Node Button(ButtonLook look, string text, float width, Action press)
    {
        var button = Kit.Button(look, Kit.Value(TextLook.SmallNumber, text).Fill(14, 18, 14, 8)).Sized(width, 92).Named(text);
        button.Need<Button>().Click.Add(press);
        return button;
    }
}

/// <summary>A row for every cheat, and below them what came of the last one.</summary>
internal sealed class CheatsPage : Component
{
    private const int MostInRow = 3;
    private const float Gap = 12;
    private const float ButtonWidth = 400;

    private Node _rows = null!;
    private Label _answer = null!;
    /// <summary>
    /// The cheat whose button was pressed once and waits for the second press.
    /// </summary>
    private Cheat? _toConfirm;

    [Inject]
    public void Construct(IContainer game)
    {
        foreach (var group in game.Instantiate<Cheats>().All.GroupBy(cheat => cheat.Group))
        {
            _rows.Children.Add(DevKit.Heading(group.Key));
            // Within a group the cheats without inputs come first, up to three sharing a row.
            foreach (var plain in group.Where(cheat => cheat.Inputs.Length == 0).Chunk(MostInRow))
            {
                // The buttons divide what the gaps leave: three get (1060 - 24) / 3, about 345
                // each, and a single one gets the whole 1060.
                _rows.Children.Add(Row(Array.ConvertAll(plain, cheat => Press(cheat, (DevKit.Width - (Gap * (plain.Length - 1))) / plain.Length))));
            }

            foreach (var cheat in group.Where(cheat => cheat.Inputs.Length > 0))
            {
                _rows.Children.Add(Row(Ask(cheat)));
            }
        }
    }

    public static Node Build()
    {
        var page = new CheatsPage();
        return new Node("Cheats").Fill().Holding(
            Kit.Scroll(Kit.Column(10).Out(out page._rows)).Fill(0, 84, 0, 0),
            Kit.Value(TextLook.BodyOnDark.Sized(32).In(Palette.Lime)).AcrossBottom(76).Out(out page._answer)).With(page);
    }

    private static Node Row(params Node[] parts) => Kit.Row(Gap).Sized(DevKit.Width, 96).Holding(parts);

    private Node[] Ask(Cheat cheat)
    {
        var values = new Func<string>[cheat.Inputs.Length];
        // As many gaps as inputs, since the button follows the last one. One input gets 1060 - 400
        // - 12 = 648, two get 318 each.
        var width = (DevKit.Width - ButtonWidth - (Gap * values.Length)) / values.Length;
        var fields = new Node[values.Length];
        for (var i = 0; i < values.Length; i++)
        {
            fields[i] = Input(cheat.Inputs[i], width, out values[i]);
        }

        return [.. fields, Press(cheat, ButtonWidth, values)];
    }

    /// <summary>
    /// The values are functions, called at the press, so the cheat gets what the inputs hold then
    /// and not what they held when the row was built.
    /// </summary>
    private Node Press(Cheat cheat, float width, params Func<string>[] values) => DevKit.Button(
        cheat.AsksFirst ? ButtonLook.Coral : ButtonLook.Plum, cheat.Name, width, () => Run(cheat, Array.ConvertAll(values, value => value())));

    private static Node Input(CheatInput input, float width, out Func<string> value)
    {
        if (input.Options.Length == 0)
        {
            var node = DevKit.Field(input.Name, input.Value, width, out var field);
            value = () => field.Text.Trim();
            return node;
        }

        // Shared by the two functions below: a press moves it on, from the last option back to the
        // first, and the value reads it. The input's value has to be one of its options, as
        // CheatInput.Of makes sure by taking the first.
        var chosen = Array.IndexOf(input.Options, input.Value);
        // The press needs the label, but the label exists only once the button is made, so it is
        // filled in afterwards.
        Label? label = null;
        var button = DevKit.Button(ButtonLook.Sky, input.Value, width, () => label!.Text = input.Options[chosen = (chosen + 1) % input.Options.Length]);
        label = button.GetInChildren<Label>(inactive: true);
        value = () => input.Options[chosen];
        return button;
    }

    private void Run(Cheat cheat, string[] values)
    {
        // Only two presses in a row count. Running any other cheat in between clears the wait, and
        // pressing another one that asks takes it over.
        if (cheat.AsksFirst && _toConfirm != cheat)
        {
            _toConfirm = cheat;
            Tell($"Press again: {cheat.Name}", Palette.Coral);
            return;
        }

        // Cleared before the run, so that the next time has to be confirmed again even if this one
        // fails.
        _toConfirm = null;
        try
        {
            // A cheat that answers null has nothing to tell, so its name stands in with "done".
            Tell(cheat.Run(values) ?? $"{cheat.Name}: done", Palette.Lime);
        }
        catch (FormatException problem)
        {
            // CheatNumber throws this for input it can't read, with a message fit to be shown.
            // Other exceptions pass through.
            Tell(problem.Message, Palette.Coral);
            PlatformLog.Error($"[Cheat] {cheat.Name}: {problem.Message}");
        }
    }

    private void Tell(string text, Color color) => (_answer.Text, _answer.Color) = (text, color);
}

/// <summary>The keys that cheat while the panel is closed.</summary>
internal sealed class KeysPage : Component
{
    private Node _rows = null!;

    [Inject]
    public void Construct(CheatService service)
    {
        // One row for each cheat, the keys on the left and what they do on the right. The widths,
        // 360 and 680, leave 20 of the 1060 between them.
        foreach (var cheat in service.GetKeyCheats())
        {
            _rows.Children.Add(new Node(cheat.Keys).Sized(DevKit.Width, 62).Holding(
                Kit.Value(DevKit.Text.In(Palette.Gold), cheat.Keys).Sized(360, 56).Left(),
                Kit.Value(DevKit.Text, cheat.Description).Sized(680, 56).Right()));
        }
    }

    public static Node Build()
    {
        var page = new KeysPage();
        return Kit.Scroll(Kit.Column(4).Out(out page._rows)).With(page);
    }
}

/// <summary>What the console knows, a press on a line copies it.</summary>
internal sealed class FactsPage : Component, IUpdated
{
    /// <summary>
    /// The facts that have a row, each with the label that Update writes to.
    /// </summary>
    private readonly List<(DebugConsole.Fact Fact, Label Value)> _values = [];
    private Node _rows = null!;
    private float _age;

    [Inject]
    public void Construct(DebugConsole console)
    {
        // Decided once: a fact that is empty now gets no row, even if it has a value later. A row
        // whose fact becomes empty stays and shows nothing.
        foreach (var category in console.Facts.Where(fact => fact.Value() is { Length: > 0 }).GroupBy(fact => fact.Category))
        {
            _rows.Children.Add(DevKit.Heading(category.Key));
            foreach (var fact in category)
            {
                _rows.Children.Add(Row(fact));
            }
        }
    }

    public void Update(float seconds)
    {
        _age += seconds;
        // The facts are asked again about once a second, not in every frame.
        if (_age >= 1)
        {
            _age = 0;
            _values.ForEach(row => row.Value.Text = row.Fact.Value() ?? "");
        }
    }

    public static Node Build()
    {
        var page = new FactsPage();
        return Kit.Scroll(Kit.Column(2).Out(out page._rows)).With(page);
    }

    private Node Row(DebugConsole.Fact fact)
    {
        var copy = new Button();
        // Asks the fact anew, as the label may be up to a second behind.
        copy.Click.Add(() => Stage.Keyboard.Clipboard.Text = fact.Value() ?? "");
        var row = new Node(fact.Title).Sized(DevKit.Width, 54).With(new TouchArea(), copy).Holding(
            Kit.Value(DevKit.Text.In(Palette.Lavender), fact.Title).Sized(440, 50).Left(),
            Kit.Value(DevKit.Text, fact.Value() ?? "").Sized(600, 50).Right().Out(out Label value));
        _values.Add((fact, value));
        return row;
    }
}

/// <summary>Which outside services have started, and whose ads are ready.</summary>
internal sealed class ServicesPage : Component
{
    private Node _rows = null!;

    [Inject]
    public void Construct(IndicationStatusService services)
    {
        Show("Analytics started", services.AnalyticsInitStatuses);
        Show("Ads started", services.AdsInitStatuses);
        Show("Ads ready", services.AdReadyStatuses);
    }

    public static Node Build()
    {
        var page = new ServicesPage();
        return Kit.Scroll(Kit.Column(8).Out(out page._rows)).With(page);
    }

    private void Show(string heading, IReadOnlyDictionary<string, ReadOnlyReactiveProperty<bool>> statuses)
    {
        _rows.Children.Add(DevKit.Heading(heading));
        foreach (var (name, status) in statuses)
        {
            _rows.Children.Add(new Node(name).Sized(DevKit.Width, 64).Holding(
                Kit.Picture("ui/circle").Sized(40, 40).Left(8).Out(out Image mark),
                Kit.Value(DevKit.Text, name).Sized(960, 56).Right()));
            // Subscribing gives the current status at once, so the mark has its right colour from
            // the beginning and follows each change.
            Life.Add(status.Subscribe(isOn => mark.Color = isOn ? Palette.Lime : Palette.Coral));
        }
    }
}

/// <summary>The end of the log, the latest line on top, and a report of it for whoever mends the fault.</summary>
internal sealed class LogPage : Component, IUpdated
{
    private const int Shown = 60;

    private readonly List<Label> _lines = [];
    private DebugConsole _console = null!;
    private IDocuments _documents = null!;
    private Node _rows = null!;
    private TextField _search = null!;
    private TextField _description = null!;
    private LogLevel _level;
    /// <summary>
    /// What the lines were last filled from. A count of -1 differs even from an empty log's zero,
    /// so the first Update fills them.
    /// </summary>
    private (int Written, string Search, LogLevel Level) _seen = (-1, "", default);

    [Inject]
    public void Construct(DebugConsole console, IDocuments documents)
    {
        (_console, _documents) = (console, documents);
        // The labels are made once and used again for whatever lines match, so the page never
        // holds more than these.
        for (var i = 0; i < Shown; i++)
        {
            var line = Kit.Value(TextLook.BodyOnDark.Sized(24).Left, wrap: true).Sized(DevKit.Width, 30).Fitting(height: true).Out(out Label label);
            label.ShrinkToFit = false;
            // Log lines may hold angle brackets, which are to be shown and not read as tags.
            label.Rich = false;
            _lines.Add(label);
            _rows.Children.Add(line);
        }
    }

    public void Update(float seconds)
    {
        // The log is filtered again only if a line was written or the search or level has changed;
        // otherwise a frame costs one comparison.
        var now = (_console.Written, _search.Text, _level);
        if (now == _seen)
        {
            return;
        }

        _seen = now;
        // The level is a lower bound, so warnings also show errors if those rank higher. Take
        // comes last, so the limit counts matching lines, in the console's own order.
        var lines = _console.Lines.Where(line => line.Level >= _level && line.Text.Contains(_search.Text, StringComparison.OrdinalIgnoreCase)).Take(Shown).ToArray();
        for (var i = 0; i < Shown; i++)
        {
            var line = i < lines.Length ? lines[i] : null;
            // Labels without a line are switched off, or they would go on showing an earlier
            // result.
            _lines[i].Node.SetActive(line is not null);
            if (line is not null)
            {
                // The invariant culture keeps the colons, which other cultures may replace with
                // their own time separator.
                _lines[i].Text = string.Create(CultureInfo.InvariantCulture, $"{line.Time:HH:mm:ss} {line.Text}");
                _lines[i].Color = line.Level switch { LogLevel.Error => Palette.Coral, LogLevel.Warning => Palette.Gold, _ => Palette.Panel };
            }
        }
    }

    public static Node Build()
    {
        var page = new LogPage();
        Label? level = null;
        // Each press goes one level on and after the last back to the first. The cast needs levels
        // numbered from 0 without gaps, and the first text fits _level only if Info is the 0.
        var filter = DevKit.Button(ButtonLook.Sky, LogLevel.Info.ToString(), 260, () =>
            level!.Text = (page._level = (LogLevel)(((int)page._level + 1) % Enum.GetValues<LogLevel>().Length)).ToString());
        level = filter.GetInChildren<Label>(inactive: true);
        return new Node("Log").Fill().Holding(
            Kit.Row(12).AcrossTop(96).Holding(DevKit.Field("search", "", 780, out page._search), filter),
            Kit.Scroll(Kit.Column(6).Out(out page._rows)).Fill(0, 108, 0, 108),
            Kit.Row(12).AcrossBottom(96).Holding(
                DevKit.Field("what went wrong?", "", 780, out page._description),
                DevKit.Button(ButtonLook.Lime, "Report", 260, page.Report))).With(page);
    }

    /// <summary>Writes all that is known beside the player's progress, where it can be taken from.</summary>
    private void Report()
    {
        // Dashes in the time, because Windows allows no colons in file names. The name is exact to
        // the second, so a second report within it would get the same one.
        var name = string.Create(CultureInfo.InvariantCulture, $"report {DateTime.Now:yyyy-MM-dd HH-mm-ss}.html");
        // Outside a CheatPanel there is no Seen, and the report gets null for it.
        _documents.WriteReadable(name, _console.Report(_description.Text, Node.GetInParents<CheatPanel>()?.Seen));
        // Emptied only after writing, so the description is still there if that throws.
        _description.Text = "";
        PlatformLog.Info($"Reported as \"{name}\" in the player's folder");
    }
}

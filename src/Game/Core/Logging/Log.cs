/*
 * Collects tags and free text into one message and writes it to the platform's log with a time in
 * front. Each tag method appends to Message and returns the same object, so calls are chained and
 * their order is the order in the line. A chain has to end in PrintLog or PrintError, as nothing
 * is written before that.
 */
using System.Globalization;
using Korvalith.Engine.Platform;

namespace Korvalith.Game.Core.Logging;

/// <summary>Builds one line of the log from tags, by which the log is searched, and free text.</summary>
public sealed class Log
{
    /// <summary>
    /// Null until the first tag; appending to null simply gives the tag.
    /// </summary>
    public string? Message { get; set; }

    public Log Managers(string? id) => Add($"[Managers] [{id}]");

    public Log Instruments(string? id) => Add($"[Instruments] [{id}]");

    public Log Prestige(string? id) => Add($"[Prestige] [{id}]");

    public Log Daily(int day) => Add($"[Daily] [{day}]");

    public Log Achievement(string? id) => Add($"[Achievement] [{id}]");

    public Log TempEffect(string? id) => Add($"[TempEffect] [{id}]");

    public Log Tutorial(string? id) => Add($"[Tutorial] [{id}]");

    public Log Lootbox(string? id) => Add($"[Lootbox] [{id}]");

    public Log Concert(string? id) => Add($"[Concert] [{id}]");

    public Log Hidden(string? activeWindows) => Add($"[Hidden] {activeWindows}");

    /// <summary>
    /// Writes the type's name, not the window's own text. A null window leaves the name blank.
    /// </summary>
    public Log View(object? window) => Add($"[Window] {window?.GetType().Name} ");

    public Log Hint(object? hint) => Add($"[Hint] {hint?.GetType().Name} ");

    public Log Quest(string? id) => Add($"[Quest] {id} ");

    public Log StoreSlot(string? id) => Add($"[StoreSlot] {id} ");

    public Log Condition(string? id, string? goalType) => Add($"[Condition] {id} {goalType}");

    public Log IAP(string? id) => Add($"[IAP] {id}");

    public Log Analytics() => Add("[Analytics]");

    public Log MarketingEvent(string? id) => Add($"[MarketingEvent] [{id}]");

    /// <summary>
    /// Upgrade(3, 4) gives "[Upgrade] [3-&gt;4]".
    /// </summary>
    public Log Upgrade(int oldLvl, int newLvl) => Add($"[Upgrade] [{oldLvl}->{newLvl}]");

    public Log Upgrade(Currency? oldLvl, Currency? newLvl) => Add($"[Upgrade] [{oldLvl}->{newLvl}]");

    public Log Environment(string? id) => Add($"[ENV] {id}");

    public Log Ads(string? id) => Add($"[Ads] {id}");

    public Log GameOffer(string? id) => Add($"[GameOffer] {id}");

    public Log CurrencyOffer(string? id) => Add($"[CurrencyOffer] {id}");

    /// <summary>
    /// The step stands in brackets of its own: Auth(2) gives "[Auth][2] ".
    /// </summary>
    public Log Auth(int step) => Add($"[Auth][{step}] ");

    public Log Address(int step) => Add($"[Address][{step}] ");

    public Log Reconnect(int step) => Add($"[Reconnect][{step}] ");

    public Log GameEvent(string? id) => Add($"[GameEvent] {id}");

    public Log VFX(string? id) => Add($"[GameEvent] {id}");

    public Log ID(int step) => Add("[USERID] ");

    public Log PlayerData() => Add("[PlayerData] ");

    public Log Time() => Add("[Time] ");

    public Log GameData() => Add("[GameData] ");

    public Log Progress() => Add("[Progress] ");

    public Log Network() => Add("[Network] ");

    public Log Strovenix() => Add("[Strovenix] ");

    public Log Offline() => Add("[Offline] ");

    public Log Shown() => Add("[Shown] ");

    public Log Purchase() => Add("[Purchase] ");

    public Log Collect() => Add("[Collect] ");

    public Log Reset() => Add("[Reset] ");

    public Log App() => Add("[App] ");

    /// <summary>
    /// The leading space parts the text from a tag that ends without one:
    /// Environment("DEV").Custom("updated") gives "[ENV] DEV updated". After a tag that ends in a
    /// space there are two.
    /// </summary>
    public Log Custom(string? info) => Add($" {info}");

    /// <summary>
    /// Leaves Message as it is, so printing the same object again repeats the text under a new
    /// time.
    /// </summary>
    public void PrintLog() => PlatformLog.Info(Stamp + Message);

    /// <param name="assert">Whether the line is an error rather than a warning.</param>
    public void PrintError(bool assert = false)
    {
        // The stamp ends in a bracket without a space, so the error mark follows it directly.
        var line = $"{Stamp}[ERROR] {Message}";
        // Callers that pass nothing, such as ApplicationVersion.Parse, get a warning that still
        // carries the error mark.
        if (assert)
        {
            PlatformLog.Error(line);
        }
        else
        {
            PlatformLog.Warning(line);
        }
    }

    /// <summary>
    /// Read when the line is printed, not when the Log is created. The brackets are quoted to be
    /// taken literally, and the invariant culture keeps slashes and colons the same on every
    /// device.
    /// </summary>
    private static string Stamp => DateTime.UtcNow.ToString("'['MM/dd/yyyy HH:mm:ss']'", CultureInfo.InvariantCulture);

    /// <summary>
    /// Adds no separator; spacing is up to each tag. Since the object itself changes, every line
    /// needs a new Log.
    /// </summary>
    private Log Add(string text)
    {
        Message += text;
        return this;
    }
}

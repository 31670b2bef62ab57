/*
 * Holds one planned failure for each path and plays it in place of an answer. Read sets them from
 * a stored setting, Answer and KeepSilent from code, and TryAnswerAsync looks up the path of a
 * request; it gives null at once where no fault is set. The dictionary is concurrent, so faults
 * may change while requests run.
 */
using System.Collections.Concurrent;
using System.Net;
using System.Text;
using Korvalith.Engine.Settings;

namespace Korvalith.LocalServices.Backend;

/// <summary>Makes chosen routes fail, to see that the game bears it.</summary>
public sealed class BackendFaults
{
    private readonly ConcurrentDictionary<string, Fault> _faults = new();

    /// <summary>The stored setting that names a <see cref="ReceiptFault"/>.</summary>
    public const string ReceiptKey = "ReceiptFault";

    /// <summary>Takes over the faults that the player's stored settings ask for.</summary>
    public void Read(IPreferences preferences)
    {
        // A missing or unknown name counts as None, which sets nothing and leaves faults that are
        // set already.
        switch (Enum.TryParse<ReceiptFault>(preferences.GetString(ReceiptKey), out var fault) ? fault : ReceiptFault.None)
        {
            case ReceiptFault.Silent:
                KeepSilent(ReceiptSeal.VerifyPath);
                break;
            case ReceiptFault.Broken:
                Answer(ReceiptSeal.VerifyPath, HttpStatusCode.ServiceUnavailable);
                break;
            case ReceiptFault.Refused:
                Answer(ReceiptSeal.VerifyPath, HttpStatusCode.BadRequest);
                break;
        }
    }

    public void Answer(string path, HttpStatusCode status, string body = "") => Answer(path, status, Encoding.UTF8.GetBytes(body));

    public void Answer(string path, HttpStatusCode status, byte[] body) => _faults[path] = new Fault(status, body);

    public void KeepSilent(string path) => _faults[path] = new Fault(null, []);

    public void Clear() => _faults.Clear();

    internal async Task<HttpResponseMessage?> TryAnswerAsync(string path, CancellationToken cancellation)
    {
        if (!_faults.TryGetValue(path, out var fault))
        {
            return null;
        }

        if (fault.Status is not { } status)
        {
            // Ends only when the caller cancels, and then by an exception, so the line after it is
            // never reached.
            await Task.Delay(Timeout.Infinite, cancellation);
            return null;
        }

        return new HttpResponseMessage(status) { Content = new ByteArrayContent(fault.Body) };
    }

    /// <summary>
    /// A null Status stands for silence; the body is then unused.
    /// </summary>
    private sealed record Fault(HttpStatusCode? Status, byte[] Body);
}

/*
 * Listens for feedback signals, posts each to the web form of its type and reports the outcome
 * through the signal's callback. The constructor subscribes Send, which picks the form, translates
 * the entry names and hands PostAsync to Background. The HTTP client is created for the first
 * request and shared by later ones until Dispose.
 */
using Korvalith.Engine;
using Korvalith.Engine.Composition;
using Korvalith.Engine.Platform;
using Korvalith.Game.Backend;
using Korvalith.Game.Core.Bootstrap;
using R3;

namespace Korvalith.Game.Profile.Rating;

/// <summary>Posts feedback to its web form.</summary>
public sealed class FeedbackRule : IGameRule, IDisposable
{
    /// <summary>
    /// Limits each request. Running out of time surfaces as an OperationCanceledException, which
    /// PostAsync turns into false.
    /// </summary>
    private static readonly TimeSpan Patience = TimeSpan.FromSeconds(15);

    private readonly FeedbackSettingsRegistry _forms;
    private readonly Lazy<HttpClient> _client;

    public FeedbackRule(SignalBus signals, FeedbackSettingsRegistry forms, BackendConnection connection)
    {
        _forms = forms;
        _client = new Lazy<HttpClient>(() => new HttpClient(connection.CreateHandler()) { Timeout = Patience });
        signals.Subscribe<RateUsSignals.SendFeedback>(Send);
    }

    public void Dispose()
    {
        // Reading Value without this check would create a client only to dispose of it.
        if (_client.IsValueCreated)
        {
            _client.Value.Dispose();
        }
    }

    private void Send(RateUsSignals.SendFeedback feedback)
    {
        if (Array.Find(_forms.GetItems(), form => form.Type == feedback.FeedBackPreset) is not { } form)
        {
            // The sender still gets an answer, so a window that waits for one can unlock its
            // button.
            feedback.Answered?.Invoke(false);
            return;
        }

        // The form's list decides what is sent: data under other names is dropped, and entries
        // without data are skipped, as the indexer would throw for them.
        var fields = from entry in form.EntryIds
                     where feedback.Data.ContainsKey(entry.Name)
                     select KeyValuePair.Create(entry.RemoteFormId, feedback.Data[entry.Name]);
        var body = new FormUrlEncodedContent([.. fields]);
        Background.Ask(() => PostAsync(form.FormURL, body)).Subscribe(hasArrived => feedback.Answered?.Invoke(hasArrived));
    }

    // It holds an address of the player's, so it travels encrypted or not at all.
    private async Task<bool> PostAsync(string url, HttpContent body)
    {
        try
        {
            // Disposes of the body on every way out, the early return included.
            using (body)
            {
                if (!url.StartsWith("https://", StringComparison.Ordinal))
                {
                    return false;
                }

                using var answer = await _client.Value.PostAsync(url, body);
                return answer.IsSuccessStatusCode;
            }
        }
        catch (Exception problem) when (problem is HttpRequestException or OperationCanceledException)
        {
            PlatformLog.Warning($"Feedback could not be sent: {problem.Message}");
            return false;
        }
    }
}

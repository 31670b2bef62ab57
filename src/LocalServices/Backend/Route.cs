/*
 * Joins an HTTP method, the need for an account and a handler into one entry of a route table; Get
 * wraps its synchronous handler in a finished task, so both kinds are awaited alike.
 */
namespace Korvalith.LocalServices.Backend;

/// <summary>What answers one path of the protocol.</summary>
internal sealed record Route(HttpMethod Method, bool NeedsAccount, Func<BackendRequest, Task<HttpResponseMessage>> Answer)
{
    public static Route Get(Func<BackendRequest, HttpResponseMessage> answer, bool needsAccount = true) =>
        new(HttpMethod.Get, needsAccount, request => Task.FromResult(answer(request)));

    public static Route Post(Func<BackendRequest, Task<HttpResponseMessage>> answer, bool needsAccount = true) =>
        new(HttpMethod.Post, needsAccount, answer);
}

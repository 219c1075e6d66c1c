using Google.Protobuf;
using Tarnel.Logging;
using Tarnel.Rpc;
using Zelkor.ZelkorLib.Backend.Sessions;

namespace Cinderlot.Tests.Support;

/// <summary>A message that a server session has sent to its client.</summary>
public sealed record Push(string Method, object? Argument);

/// <summary>The client's connection to an <see cref="InMemoryHost"/>.</summary>
/// <remarks>
/// Messages are copied in both directions, as on a real connection. If a method throws an exception, the test gets the original exception.
/// </remarks>
public sealed class InMemoryConnection : IAsyncDisposable
{
    internal InMemoryConnection(ILogManager logs) =>
        Link = new InMemoryLink(logs, (method, argument) => Pushes.Add(new Push(method, Copy(argument))));

    public BackendSessionServer Session { get; private set; } = null!; // set before the test gets the connection

    /// <summary>All pushes in the order in which they were sent. Clear the list to get only later ones.</summary>
    public List<Push> Pushes { get; } = [];

    internal InMemoryLink Link { get; }

    /// <returns>The result of the method, or null if it has none.</returns>
    public Task<object?> CallAsync(string method) => CallAsync(new ExecutionRequest(hasArgument: false, null, method));

    public Task<object?> CallAsync(string method, object? argument) => CallAsync(new ExecutionRequest(true, Copy(argument), method));

    public async Task<TResult> CallAsync<TResult>(string method) => (TResult)(await CallAsync(method))!;

    public async Task<TResult> CallAsync<TResult>(string method, object? argument) => (TResult)(await CallAsync(method, argument))!;

    /// <summary>Returns the argument of the last push with this name. Fails the test if there is none.</summary>
    public T Pushed<T>(string method)
    {
        Assert.Contains(method, Pushes.Select(push => push.Method));
        return AllPushed<T>(method).Last();
    }

    public IEnumerable<T> AllPushed<T>(string method) => Pushes.Where(push => push.Method == method).Select(push => (T)push.Argument!);

    /// <summary>
    /// Lets the session save the player during a pause, as the real host does every second while no call is running. The session decides
    /// whether a save is due.
    /// </summary>
    public Task IdleAsync() => Session.SaveWhileIdleAsync();

    /// <summary>Logs out, so that the session saves. If saving fails, the host's log contains the error.</summary>
    public async Task CloseAsync()
    {
        await Link.DestroyUserSession();
        Link.Close();
    }

    public ValueTask DisposeAsync() => new(CloseAsync());

    internal void Install(BackendSessionServer session)
    {
        Session = session;
        session.FinishInitialization();
        Link.SetUserSession(session);
    }

    private static object? Copy(object? value) =>
        value is IMessage message ? message.Descriptor.Parser.ParseFrom(message.ToByteArray()) : value;

    private async Task<object?> CallAsync(ExecutionRequest request)
    {
        object? response = Copy((await Link.CallAsync(request)).Result);
        await Link.WaitForResponseAsync();
        return response;
    }
}

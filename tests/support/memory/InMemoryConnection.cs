using Google.Protobuf;
using Tarnel.Logging;
using Tarnel.Rpc;
using Zelkor.ZelkorLib.Backend.Sessions;

namespace Cinderlot.Tests.Support;

/// <summary>What a server session has sent to its client.</summary>
public sealed record Push(string Method, object? Argument);

/// <summary>The client's place in an <see cref="InMemoryHost"/>.</summary>
/// <remarks>Messages are copied both ways, as the wire would. A method's exception reaches the test as it was thrown.</remarks>
public sealed class InMemoryConnection : IAsyncDisposable
{
    internal InMemoryConnection(ILogManager logs) =>
        Link = new InMemoryLink(logs, (method, argument) => Pushes.Add(new Push(method, Copy(argument))));

    public BackendSessionServer Session { get; private set; } = null!; // installed before anybody gets the connection

    /// <summary>All pushes in the order sent; clear it to look only at what comes next.</summary>
    public List<Push> Pushes { get; } = [];

    internal InMemoryLink Link { get; }

    /// <returns>What the method returned; null if it returns nothing.</returns>
    public Task<object?> CallAsync(string method) => CallAsync(new ExecutionRequest(hasArgument: false, null, method));

    public Task<object?> CallAsync(string method, object? argument) => CallAsync(new ExecutionRequest(true, Copy(argument), method));

    public async Task<TResult> CallAsync<TResult>(string method) => (TResult)(await CallAsync(method))!;

    public async Task<TResult> CallAsync<TResult>(string method, object? argument) => (TResult)(await CallAsync(method, argument))!;

    /// <summary>The argument of the last push of that name; fails the test when there was none.</summary>
    public T Pushed<T>(string method)
    {
        Assert.Contains(method, Pushes.Select(push => push.Method));
        return AllPushed<T>(method).Last();
    }

    public IEnumerable<T> AllPushed<T>(string method) => Pushes.Where(push => push.Method == method).Select(push => (T)push.Argument!);

    /// <summary>What the real host does every second between two calls.</summary>
    public Task IdleAsync() => Session.SaveWhileIdleAsync();

    /// <summary>Logs out, which lets the session save; a failure of that goes to the host's log.</summary>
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
        object? answer = Copy((await Link.CallAsync(request)).Result);
        await Link.FollowAnswerAsync();
        return answer;
    }
}

namespace Tarnel.Rpc;

/// <summary>The options of a single call, such as its timeout, cancellation and callback.</summary>
public struct ExecutionOptions(int timeout, object? state, CancellationToken cancellationToken)
{
    public ExecutionOptions() : this(timeout: -1, state: null, CancellationToken.None)
    {
    }

    public static ExecutionOptions Default => new();

    /// <summary>The timeout in milliseconds. A negative value means the session's default.</summary>
    public int Timeout { get; set; } = timeout;

    /// <summary>An object of the caller, which appears in log messages and events.</summary>
    public object? State { get; set; } = state;

    public CancellationToken CancellationToken { get; set; } = cancellationToken;

    /// <summary>
    /// The callback for a successful response. It runs on the scheduler of incoming calls. In an ordered session, calls and responses are
    /// handled in the order in which they arrived.
    /// </summary>
    public Action<ExecutionResponse>? OnAnswer { get; set; }

    public ExecutionOptions WithTimeout(int value)
    {
        Timeout = value;
        return this;
    }

    public ExecutionOptions WithCancellationToken(CancellationToken value)
    {
        CancellationToken = value;
        return this;
    }

    public override readonly string ToString() => $"{nameof(ExecutionOptions)}[state={State},timeout={Timeout}]";
}

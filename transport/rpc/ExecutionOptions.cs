namespace Tarnel.Rpc;

/// <summary>How one call waits for its answer.</summary>
public struct ExecutionOptions(int timeout, object? state, CancellationToken cancellationToken)
{
    public ExecutionOptions() : this(timeout: -1, state: null, CancellationToken.None)
    {
    }

    public static ExecutionOptions Default => new();

    /// <summary>Milliseconds; a negative value takes the session's default.</summary>
    public int Timeout { get; set; } = timeout;

    /// <summary>The caller's own; it shows in log lines and notifications.</summary>
    public object? State { get; set; } = state;

    public CancellationToken CancellationToken { get; set; } = cancellationToken;

    /// <summary>Is handed the answer where incoming calls run, in its turn among them, in the order of arrival.</summary>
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

namespace Tarnel.Rpc.Authorization;

/// <summary>Server-side authentication with a check that answers at once.</summary>
public abstract class AuthSessionServer(AuthSessionContext context) : AuthSessionServerBase(context)
{
    /// <summary>Returns what the client is told, or throws to refuse it.</summary>
    protected abstract object? Auth(object? arg);

    private protected sealed override Task<object?> CheckAsync(object? arg) => Task.FromResult(Auth(arg));
}

/// <summary>Server-side authentication with a check that takes its time.</summary>
/// <remarks>Promised to callers; the game itself does not use it.</remarks>
public abstract class AuthSessionServerAsync(AuthSessionContext context) : AuthSessionServerBase(context)
{
    /// <summary>Returns what the client is told, or throws to refuse it.</summary>
    protected abstract Task<object?> Auth(object? arg);

    private protected sealed override Task<object?> CheckAsync(object? arg) => Auth(arg);
}

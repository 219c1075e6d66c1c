namespace Tarnel.Rpc.Authorization;

/// <summary>Authenticates clients on the server with a synchronous check.</summary>
public abstract class AuthSessionServer(AuthSessionContext context) : AuthSessionServerBase(context)
{
    /// <summary>Checks the client's credentials. Returns the response for the client, or throws to reject the client.</summary>
    protected abstract object? Auth(object? arg);

    private protected sealed override Task<object?> CheckAsync(object? arg) => Task.FromResult(Auth(arg));
}

/// <summary>Authenticates clients on the server with an asynchronous check.</summary>
/// <remarks>Part of the public API. The game itself does not use it.</remarks>
public abstract class AuthSessionServerAsync(AuthSessionContext context) : AuthSessionServerBase(context)
{
    /// <summary>Checks the client's credentials. Returns the response for the client, or throws to reject the client.</summary>
    protected abstract Task<object?> Auth(object? arg);

    private protected sealed override Task<object?> CheckAsync(object? arg) => Auth(arg);
}

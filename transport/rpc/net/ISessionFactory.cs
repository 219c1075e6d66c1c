namespace Tarnel.Rpc.Net;

/// <summary>Creates a session for each connection that is ready for calls.</summary>
public interface ISessionFactory
{
    RpcSession CreateSession(RpcSessionContext sessionContext);
}

/// <summary>Creates a session for a connection.</summary>
public delegate RpcSession DCreateSession(RpcSessionContext context);

/// <summary>Creates sessions with a delegate.</summary>
public sealed class InlineSessionFactory(DCreateSession generator) : ISessionFactory
{
    private readonly DCreateSession generator = generator ?? throw new ArgumentNullException(nameof(generator));

    public RpcSession CreateSession(RpcSessionContext sessionContext) => generator(sessionContext);
}

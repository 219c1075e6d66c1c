namespace Tarnel.Rpc.Net;

/// <summary>Makes the session of each connection that is ready for calls.</summary>
public interface ISessionFactory
{
    RpcSession CreateSession(RpcSessionContext sessionContext);
}

/// <summary>A session factory as a function.</summary>
public delegate RpcSession DCreateSession(RpcSessionContext context);

/// <summary>Makes sessions with a function.</summary>
public sealed class InlineSessionFactory(DCreateSession generator) : ISessionFactory
{
    private readonly DCreateSession generator = generator ?? throw new ArgumentNullException(nameof(generator));

    public RpcSession CreateSession(RpcSessionContext sessionContext) => generator(sessionContext);
}

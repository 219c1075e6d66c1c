using Tarnel.Rpc.Authorization;

namespace Tarnel.Rpc.Net;

/// <summary>What a server of any transport asks of a client before it gives him a session.</summary>
internal interface IRpcServerConfiguration
{
    /// <summary>Without one, every connection gets its session unasked.</summary>
    IAuthSessionFactory? AuthSessionFactory { get; }

    /// <summary>The longest message, packed or unpacked, of a client that has yet to authenticate.</summary>
    int MaxHandshakeMessageSize { get; }
}

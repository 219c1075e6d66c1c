using Tarnel.Rpc.Authorization;

namespace Tarnel.Rpc.Net;

/// <summary>The server settings for clients that have no session yet.</summary>
internal interface IRpcServerConfiguration
{
    /// <summary>Creates the sessions that authenticate new clients. If null, clients get a session without authentication.</summary>
    IAuthSessionFactory? AuthSessionFactory { get; }

    /// <summary>The maximum size of a message, also after decompression, from a client that is not authenticated yet.</summary>
    int MaxHandshakeMessageSize { get; }
}

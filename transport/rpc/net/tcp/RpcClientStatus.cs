namespace Tarnel.Rpc.Net.Tcp;

/// <summary>Whether a client is connected and whether its session is ready for calls.</summary>
public enum RpcClientStatus
{
    Disconnected = 0,
    Connecting = 1,

    /// <summary>The connection is open, but has no session. Over UDP, the key exchange may still be running.</summary>
    Connected = 2,

    SessionReady = 3,
}

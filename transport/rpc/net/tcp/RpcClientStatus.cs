namespace Tarnel.Rpc.Net.Tcp;

/// <summary>The status of a client's connection and session.</summary>
public enum RpcClientStatus
{
    Disconnected = 0,
    Connecting = 1,

    /// <summary>The connection is open and encrypted, but has no session yet.</summary>
    Connected = 2,

    SessionReady = 3,
}

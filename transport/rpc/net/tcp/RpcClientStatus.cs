namespace Tarnel.Rpc.Net.Tcp;

/// <summary>How far a client has come on its way to making calls.</summary>
public enum RpcClientStatus
{
    Disconnected = 0,
    Connecting = 1,

    /// <summary>The link stands and has its key, but no session yet.</summary>
    Connected = 2,

    SessionReady = 3,
}

using Tarnel.Rpc.Net.Tcp;
using Zelkor.ZelkorLib.Backend.Sessions;

namespace Zelkor.ZelkorLib.Backend.Events;

/// <summary>The status of the connection has changed.</summary>
public class ClientStatusChangedArgs
{
    public RpcClientStatus Status { get; set; }

    public RpcClientStatus OldStatus { get; set; }
}

/// <summary>The backend has accepted the handshake.</summary>
public class BackendSessionOpenedEventArgs
{
    /// <summary>Usually null, because the player logs in later.</summary>
    public BackendSessionClient? Session { get; set; }
}

/// <summary>The connection has ended.</summary>
public class BackendSessionClosedEventArgs
{
    /// <summary>The error that closed the connection. Null after a normal close.</summary>
    public Exception? Exception { get; set; }
}

using Tarnel.Rpc.Net.Tcp;
using Zelkor.ZelkorLib.Backend.Sessions;

namespace Zelkor.ZelkorLib.Backend.Events;

/// <summary>The event data for a change of the connection's status.</summary>
public class ClientStatusChangedArgs
{
    public RpcClientStatus Status { get; set; }

    public RpcClientStatus OldStatus { get; set; }
}

/// <summary>The event data for a successful handshake with the backend.</summary>
public class BackendSessionOpenedEventArgs
{
    /// <summary>The session of the logged-in player. Usually null, because players log in after the handshake.</summary>
    public BackendSessionClient? Session { get; set; }
}

/// <summary>The event data for the end of a connection.</summary>
public class BackendSessionClosedEventArgs
{
    /// <summary>
    /// The error of the call that closed the connection, or the reason that the server sent. Otherwise null, for example after a normal
    /// close.
    /// </summary>
    public Exception? Exception { get; set; }
}

using Tarnel.Rpc.Net.Tcp;
using Zelkor.ZelkorLib.Backend.Sessions;

namespace Zelkor.ZelkorLib.Backend.Events;

/// <summary>The connection went from one status to another.</summary>
public class ClientStatusChangedArgs
{
    public RpcClientStatus Status { get; set; }

    public RpcClientStatus OldStatus { get; set; }
}

/// <summary>The backend has accepted the handshake.</summary>
public class BackendSessionOpenedEventArgs
{
    /// <summary>As a rule none: the login is yet to come.</summary>
    public BackendSessionClient? Session { get; set; }
}

/// <summary>The connection has ended.</summary>
public class BackendSessionClosedEventArgs
{
    /// <summary>Why it ended; none for an ordinary close.</summary>
    public Exception? Exception { get; set; }
}

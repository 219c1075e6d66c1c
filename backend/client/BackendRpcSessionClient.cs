using Tarnel.Rpc;
using Tarnel.Rpc.Events;
using Zelkor.ZelkorLib.Backend.Sessions;
using Zelkor.ZelkorLib.Data.Exceptions;
using Zelkor.ZelkorLib.Data.Messages.Backend;

namespace Zelkor.ZelkorLib.Backend;

/// <summary>
/// The client's side of a backend connection. Any failed call closes it, because the client's models may no longer match the server's.
/// </summary>
public class BackendRpcSessionClient(BackendRpcSessionContextClient backendContext, RpcSessionContext context)
    : BackendRpcSession(backendContext, context)
{
    /// <summary>The error that closed the connection. Null after a normal close.</summary>
    public Exception? ClosingException { get; set; }

    public new BackendSessionClient? UserSession => base.UserSession as BackendSessionClient;

    protected override void OnRemoteExecutionException(RemoteExecutionExceptionEventArgs args)
    {
        SetBroken();
        CloseWithError(args.Exception);
        base.OnRemoteExecutionException(args);
    }

    protected override void OnLocalExecutionException(LocalExecutionExceptionEventArgs args)
    {
        SetBroken();
        CloseWithError(args.Exception);
        base.OnLocalExecutionException(args);
    }

    private protected override void OnConnectionError(ConnectionError connectionError) =>
        CloseWithError(new ServerConnectionCloseException(connectionError.Reason, connectionError.Message));

    private protected override void OnWarning(ProtoWarning warning) => Logger.Warn(warning.Message);

    private void CloseWithError(Exception cause)
    {
        ClosingException ??= cause;
        Close();
    }
}

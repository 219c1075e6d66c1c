using Tarnel.Rpc;
using Tarnel.Rpc.Events;
using Tarnel.Rpc.Payload;
using Zelkor.ZelkorLib.Backend.Sessions;
using Zelkor.ZelkorLib.Data.Exceptions;
using Zelkor.ZelkorLib.Data.Messages.Backend;

namespace Zelkor.ZelkorLib.Backend;

/// <summary>
/// The client's side of a backend connection. It closes after an error response, a timeout or an error in a push, because the client's
/// models may then no longer match the server's.
/// </summary>
public class BackendRpcSessionClient(BackendRpcSessionContextClient backendContext, RpcSessionContext context)
    : BackendRpcSession(backendContext, context)
{
    /// <summary>
    /// The error of the call that closed the connection, or the reason that the server sent. Otherwise null, for example after a normal
    /// close.
    /// </summary>
    public Exception? ClosingException { get; set; }

    public new BackendSessionClient? UserSession => base.UserSession as BackendSessionClient;

    // Stores the reason for a disconnection as soon as it arrives. The request itself waits for the main thread. If that thread is busy for
    // more than a second, the server closes the connection first, and the request is dropped.
    protected override void RemotingRequest(RemotingRequest request)
    {
        if (request.Argument is ConnectionError error) ClosingException ??= new ServerConnectionCloseException(error.Reason, error.Message);
        base.RemotingRequest(request);
    }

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

    private protected override void OnConnectionError(ConnectionError connectionError) => Close();

    private protected override void OnWarning(ProtoWarning warning) => Logger.Warn(warning.Message);

    private void CloseWithError(Exception cause)
    {
        ClosingException ??= cause;
        Close();
    }
}

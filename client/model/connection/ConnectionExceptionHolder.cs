using Tarnel.Rpc.Payload;
using Zelkor.Proto.Data;
using Zelkor.ZelkorLib.Data.Exceptions;
using Zelkor.ZelkorLib.Service;

namespace Brassfold.Common.Model.Connection;

public interface IConnectionExceptionHolder
{
    /// <summary>Raised on every update, even if the exception is the same as before.</summary>
    event Action<Exception?> OnExceptionChanged;

    IReadOnlyModelItem<Exception?> CurrentException { get; }

    /// <summary>Converts the exception to the one that the player should see, publishes it and returns it.</summary>
    [return: System.Diagnostics.CodeAnalysis.NotNullIfNotNull(nameof(exception))]
    Exception? UpdateException(Exception? exception, string? stackTraceReplacement = null);
}

/// <summary>
/// Keeps the exception that explains to the player why the connection was lost, or why a login, the binding of a sign-in service or the
/// loading of the game failed.
/// </summary>
public sealed class ConnectionExceptionHolder : IConnectionExceptionHolder
{
    /// <summary>
    /// The server's exceptions for a player record that was saved by a newer version of the game rules or has a newer schema.
    /// </summary>
    private static readonly string[] NewerRecords = ["LibVersionMismatchException", "DataVersionMismatchException"];

    private readonly ModelItem<Exception?> current = new(null);

    public event Action<Exception?>? OnExceptionChanged;

    public IReadOnlyModelItem<Exception?> CurrentException => current;

    [return: System.Diagnostics.CodeAnalysis.NotNullIfNotNull(nameof(exception))]
    public Exception? UpdateException(Exception? exception, string? stackTraceReplacement = null)
    {
        Exception? cause = exception switch
        {
            // The RPC client throws this exception if the connection was already closed before the call.
            ExecutionInterruptException { Inner: InvalidOperationException gone } => new ConnectionLostException(gone),
            ExecutionInterruptException interrupt => interrupt.Inner,
            _ => exception,
        };
        Exception? shown = Recognise(cause, stackTraceReplacement)
            ?? (cause is RemotingException ? new RemoteExecutionException(cause) : cause);
        current.Set(shown);
        OnExceptionChanged?.Invoke(shown);
        return shown;
    }

    private static MessageException? Recognise(Exception? failure, string? stackTraceReplacement)
    {
        string? trace = string.IsNullOrEmpty(stackTraceReplacement) ? failure?.StackTrace : stackTraceReplacement;
        return failure switch
        {
            MessageException known => known,
            System.TimeoutException => new TimeoutException(trace),
            HttpRequestException => new WebException(failure.Message.Replace("\0", "").Replace("\r\n", ""), trace),
            System.Net.Sockets.SocketException => new SocketException(failure.Message, trace),
            RemotingException { InnerExceptionType: var type } remote when NewerRecords.Any(type.Contains) =>
                new LibVersionException(remote),
            RemotingException { StatusCode: RemotingException.StatusCodeEnum.Timeout } => new TimeoutException(trace),
            RemotingException { StatusCode: RemotingException.StatusCodeEnum.ConnectionIssues } => new ConnectionLostException(failure),
            ServerConnectionCloseException { Reason: ConnectionErrorReason.ConnectionErrorAnotherLogin } =>
                new AccountInUseException(failure),
            ServerConnectionCloseException { Reason: ConnectionErrorReason.ConnectionErrorServerStopped } =>
                new ConnectionLostException(failure),
            ServiceRequestException or RemotingException or ServerConnectionCloseException =>
                Recognise(failure.InnerException, stackTraceReplacement),
            _ => null,
        };
    }
}

using Tarnel.Rpc.Payload;
using Zelkor.Proto.Data;
using static Tarnel.Rpc.Payload.RemotingException;

namespace Brassfold.Common.Model.Connection;

/// <summary>Recognises temporary errors, after which a new attempt can succeed.</summary>
public static class Outage
{
    public static bool IsCauseOf(Exception? failure) => failure switch
    {
        null => false,
        TimeoutException or WebException or SocketException or ConnectionLostException => true,
        System.TimeoutException or HttpRequestException or System.Net.Sockets.SocketException => true,
        Account.StartSessionException { Status: PlayerLoadStatus.Error } => true,
        RemotingException { StatusCode: StatusCodeEnum.ConnectionIssues or StatusCodeEnum.Timeout } => true,

        // Only an error that occurred on this device can contain its cause. An error that the server reports contains none.
        RemotingException { InnerException: IOException or ObjectDisposedException } => true,
        RemoteExecutionException remote => IsCauseOf(remote.Cause),
        ExecutionInterruptException interrupt => IsCauseOf(interrupt.Inner),
        _ => IsCauseOf(failure.InnerException),
    };
}

using Tarnel.Rpc.Payload;
using Zelkor.Proto.Data;
using static Tarnel.Rpc.Payload.RemotingException;

namespace Brassfold.Common.Model.Connection;

/// <summary>Tells the failures that waiting can heal from those that would only happen again.</summary>
public static class Outage
{
    public static bool Explains(Exception? failure) => failure switch
    {
        null => false,
        TimeoutException or WebException or SocketException or ConnectionLostException => true,
        System.TimeoutException or HttpRequestException or System.Net.Sockets.SocketException => true,
        Account.StartSessionException { Status: PlayerLoadStatus.Error } => true,
        RemotingException { StatusCode: StatusCodeEnum.ConnectionIssues or StatusCodeEnum.Timeout } => true,

        // Only an error of this side has a cause attached; one that the server reported has none.
        RemotingException { InnerException: IOException or ObjectDisposedException } => true,
        RemoteExecutionException remote => Explains(remote.Cause),
        ExecutionInterruptException interrupt => Explains(interrupt.Inner),
        _ => Explains(failure.InnerException),
    };
}

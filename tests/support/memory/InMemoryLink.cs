/*
 * Runs a server session's RPC calls in the test's process and hands the messages that it sends to
 * a callback. Calls enter through CallAsync and use the request execution of the base class, while
 * outgoing messages reach SendInternalFinal instead of a network. The nested connection only
 * reports its state and throws if something tries to send through it.
 */
using System.Net;
using Tarnel.Logging;
using Tarnel.Networking;
using Tarnel.Rpc;
using Tarnel.Rpc.Payload;
using Tarnel.Rpc.Serialization;
using Zelkor.ZelkorLib.Backend;

namespace Cinderlot.Tests.Support;

/// <summary>The server side of a connection without a client. Tests pass calls directly and receive all pushes.</summary>
internal sealed class InMemoryLink(ILogManager logs, Action<string, object?> pushed)
    : BackendRpcSession(new(), Context(logs))
{
    public Task<ExecutionResponse> CallAsync(ExecutionRequest request) => ExecuteRequestAsync(request);

    public Task WaitForResponseAsync() => OnAnsweredAsync();

    protected override Task SendInternalFinal(ITarnelMessage message, SendingOptions options)
    {
        // A message of another type ends in an InvalidCastException.
        var push = (RemotingRequest)message;
        // The callback runs before the send completes, so it can copy an argument that the sender
        // changes and sends again.
        pushed($"{push.MethodKey}", push.Argument);
        return Task.CompletedTask;
    }

    private static RpcSessionContext Context(ILogManager logs) =>
        new(
            Timeout.Infinite, orderedExecution: true, 1, TaskScheduler.Default, logs, new TestConnection(), RemotingInvocationRules.Default,
            null);

    private sealed class TestConnection : IRpcConnectionInternal
    {
        public long Id => 1;

        public object? Tag => null;

        public IConnectionStatistics Statistics => throw Missing();

        public bool IsClientConnection => false;

        /// <summary>
        /// Starts as true, because no handshake takes place, and stays false after Close.
        /// </summary>
        public bool Connected { get; private set; } = true;

        public EndPoint? RemoteEndpoint => null;

        public RpcMessage CreateRpcMessage() => throw Missing();

        public RpcMessage CreateRpcMessage(int length) => throw Missing();

        public Task SendMessage(RpcMessage message, DeliveryType deliveryType, int channel) => throw Missing();

        public void Close() => Connected = false;

        private static NotSupportedException Missing() => new("The test connection has no client");
    }
}

/*
 * Lets session code run without a socket: sends complete at once, and new messages are empty ones
 * from Bytes. Its only state is the cancellation source and the closing exception. Closing cancels
 * the source, which turns Connected false and signals everyone who holds the token.
 */
using System.Net;
using Tarnel.Networking;
using Tarnel.Networking.Messages;
using Tarnel.Rpc.Net;
using Tarnel.Rpc.Serialization;

namespace Tarnel.Tests;

/// <summary>
/// Replaces a client's connection and uses no network. It discards all sent messages and never closes by itself.
/// </summary>
internal sealed class FakeConnection : ISessionCarrier
{
    private readonly CancellationTokenSource closing = new();

    public long Id => 1;
    public object? Tag => null;
    public IConnectionStatistics Statistics => throw new NotSupportedException();
    public bool IsClientConnection => true;
    public bool Connected => !closing.IsCancellationRequested;
    public EndPoint? RemoteEndpoint => null;
    public CancellationToken CancellationToken => closing.Token;
    public Exception? ClosingException { get; private set; }
    public int MaxUnpackedMessageSize => int.MaxValue;

    public RpcMessage CreateRpcMessage() => Bytes.Readable();

    /// <summary>
    /// The length is ignored, as the message does not need a buffer of a given size.
    /// </summary>
    public RpcMessage CreateRpcMessage(int length) => Bytes.Readable();

    public RawMessage CreateMessage(int length = 0) => Bytes.Raw();

    public Task SendMessage(RpcMessage message, DeliveryType deliveryType, int channel) => Task.CompletedTask;

    public Task SendMessageWithMiddlewaresAsync(RawMessage message, DeliveryType deliveryType, int channel) => Task.CompletedTask;

    public Task Transmit(RawMessage message, DeliveryType deliveryType, int channel) => Task.CompletedTask;

    public void Close() => closing.Cancel();

    public void Close(Exception error)
    {
        // The exception is set first because Cancel runs registered callbacks synchronously, and
        // they may read it. A second call replaces the exception, but cancels nothing more.
        ClosingException = error;
        Close();
    }
}

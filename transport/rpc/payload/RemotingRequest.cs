using Tarnel.Rpc.Serialization;
using Tarnel.Util;

namespace Tarnel.Rpc.Payload;

/// <summary>A remote call. On the caller's side, it also contains the task that waits for the response.</summary>
public sealed class RemotingRequest : RemotingPayload
{
    private const int NumberKeyBit = 2;
    private const int ExpectResultBit = 4;
    private const int ExpectResponseBit = 8;

    private TaskCompletionSource? awaiter;
    private TimeProvider time = TimeProvider.System;
    private long created;
    private TimeSpan? roundTrip;

    /// <summary>Whether the response contains the method's return value, if there is one.</summary>
    public bool ExpectResult { get; set; }

    /// <summary>Whether the caller needs a response.</summary>
    public bool ExpectResponse { get; set; }

    /// <summary>The number or the name of the method.</summary>
    public object MethodKey { get; set; } = "";

    public uint RequestId { get; set; }
    public RemotingResponse? Response { get; private set; }

    /// <summary>
    /// The memory used by a received request: its decompressed bytes and, if the memory of messages is limited, an estimate for the objects
    /// created from them.
    /// </summary>
    internal int ReceivedSize { get; private set; }

    /// <inheritdoc cref="ExecutionOptions.OnAnswer"/>
    internal Action<ExecutionResponse>? OnAnswer { get; set; }

    public object? Result => Response switch
    {
        null => throw new InvalidOperationException("Response is not received yet"),
        { HasArgument: false } => throw new InvalidOperationException("Remote method is void. No result received"),
        _ => Response.Argument,
    };

    /// <summary>The time from the creation of the request to its response or error.</summary>
    public TimeSpan RemoteExecutionTime => roundTrip ?? throw new InvalidOperationException("RemoteExecutionTime couldn't been calculated");

    public override void WriteTo(IRpcMessage message)
    {
        message.WriteEnvelope(MessageType.RpcRequest);
        WriteBodyTo(message);
    }

    /// <summary>Writes the request without the header, for protocols with their own header.</summary>
    public void WriteBodyTo(IRpcMessage message)
    {
        WriteArgument(message,
            (MethodKey is int ? NumberKeyBit : 0) | (ExpectResult ? ExpectResultBit : 0) | (ExpectResponse ? ExpectResponseBit : 0));
        message.WriteVarInt(RequestId);
        message.WriteMethodKey(MethodKey);
    }

    public override void MergeFrom(IRpcMessage message)
    {
        int flags = ReadArgument(message);
        ReceivedSize = message.Length + (message is RpcMessage { Guard: { } guard } ? guard.Memory : 0);
        ExpectResult = (flags & ExpectResultBit) != 0;
        ExpectResponse = (flags & ExpectResponseBit) != 0;
        RequestId = message.ReadVarUInt32();
        MethodKey = message.ReadMethodKey(isNumber: (flags & NumberKeyBit) != 0);
    }

    public override string ToString() =>
        $"{nameof(RemotingRequest)}[id={RequestId},method={MethodKey},expectResponse={ExpectResponse},arg={ArgumentName}]";

    internal void CreateAwaiter(TimeProvider clock)
    {
        time = clock;
        created = clock.GetTimestamp();

        // The caller's code must not continue on the thread that reads the connection.
        awaiter = new TaskCompletionSource(TaskCreationOptions.RunContinuationsAsynchronously);
    }

    internal void SetResult(RemotingResponse response)
    {
        if (awaiter is null) return;

        roundTrip = time.GetElapsedTime(created);
        Response = response;
        awaiter.TrySetResult();
    }

    internal void SetError(Exception error)
    {
        if (awaiter is null) return;

        roundTrip = time.GetElapsedTime(created);
        awaiter.TryFail(error);
    }

    internal Task WaitAsync(int timeout, CancellationToken cancellationToken) =>
        awaiter?.Task.TimeoutAfter(timeout, cancellationToken, time)
        ?? throw new InvalidOperationException("Awaiter isn't created for this request");
}

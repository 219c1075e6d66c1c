using Tarnel.Networking.Messages;
using Tarnel.Rpc;
using Tarnel.Rpc.Payload;
using Tarnel.Rpc.Serialization;
using Tarnel.Util.Pooling;

namespace Cinderlot.Host.Sessions;

/// <summary>A push that waits for its turn: packed, and as it was when the session made it, which may change the message since.</summary>
internal sealed class HeldPush : ITarnelMessage
{
    // What it takes beside its bytes, here and in the session's table of open requests.
    private const int Overhead = 256;

    private readonly RemotingRequest push;
    private readonly byte[] packed;

    /// <param name="push">What the session sends.</param>
    /// <param name="paper">To write it on; it is disposed.</param>
    public HeldPush(RemotingRequest push, RpcMessage paper)
    {
        this.push = push;
        using (paper)
        {
            push.WriteTo(paper);
            using RawMessage message = ((RawMessage)paper).Compress();
            packed = [.. message.Content];
        }
    }

    public uint RequestId => push.RequestId;

    /// <summary>The memory that it takes.</summary>
    public int Size => packed.Length + Overhead;

    public void WriteTo(IRpcMessage message)
    {
        using PooledMemoryStream plain = MemoryManager.Shared.GetStream();
        Gzip.Unpack(packed, plain, int.MaxValue);
        message.Write(plain.Content);
    }

    public void MergeFrom(IRpcMessage message) => throw new NotSupportedException();

    public override string ToString() => push.ToString();
}

using Tarnel.Networking.Messages;
using Tarnel.Rpc;
using Tarnel.Rpc.Payload;
using Tarnel.Rpc.Serialization;
using Tarnel.Util.Pooling;

namespace Cinderlot.Host.Sessions;

/// <summary>
/// A push that waits until the client has acknowledged earlier ones. It is serialized and compressed immediately, because the session may
/// change the message afterwards.
/// </summary>
internal sealed class HeldPush : ITarnelMessage
{
    // The estimated memory besides the content, here and in the session's table of open requests.
    private const int Overhead = 256;

    private readonly RemotingRequest push;
    private readonly byte[] packed;

    /// <param name="push">The push to store.</param>
    /// <param name="paper">An empty message for serializing the push. It is disposed.</param>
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

    /// <summary>The estimated memory usage in bytes.</summary>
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

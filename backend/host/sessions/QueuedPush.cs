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
internal sealed class QueuedPush : ITarnelMessage
{
    // The estimated memory that a queued push needs in addition to its content, in bytes.
    private const int Overhead = 256;

    private readonly RemotingRequest push;
    private readonly byte[] compressed;

    /// <param name="push">The push to store.</param>
    /// <param name="emptyMessage">An empty message for serializing the push. It is disposed.</param>
    public QueuedPush(RemotingRequest push, RpcMessage emptyMessage)
    {
        this.push = push;
        using (emptyMessage)
        {
            push.WriteTo(emptyMessage);
            using RawMessage message = ((RawMessage)emptyMessage).Compress();
            compressed = [.. message.Content];
        }
    }

    public uint RequestId => push.RequestId;

    /// <summary>The estimated memory usage in bytes.</summary>
    public int Size => compressed.Length + Overhead;

    public void WriteTo(IRpcMessage message)
    {
        using PooledMemoryStream plain = MemoryManager.Shared.GetStream();
        Gzip.Decompress(compressed, plain, int.MaxValue);
        message.Write(plain.Content);
    }

    public void MergeFrom(IRpcMessage message) => throw new NotSupportedException();

    public override string ToString() => push.ToString();
}

using Tarnel.Rpc;
using Tarnel.Rpc.Serialization;

namespace Zelkor.ZelkorLib.Data.Messages.Realtime;

/// <summary>A player who is in the room, with all of his properties.</summary>
public sealed class PlayerInfoAdd(long id, KvChangesCollection kvChanges) : ITarnelMessage
{
    public PlayerInfoAdd() : this(0)
    {
    }

    public PlayerInfoAdd(long id) : this(id, [])
    {
    }

    public long Id { get; private set; } = id;
    public KvChangesCollection KvChanges { get; } = kvChanges;

    public void WriteTo(IRpcMessage message)
    {
        message.Write(Id);
        KvChanges.WriteTo(message);
    }

    public void MergeFrom(IRpcMessage message)
    {
        Id = message.ReadInt64();
        KvChanges.MergeFrom(message);
    }
}

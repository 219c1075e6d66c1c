using Tarnel.Rpc;
using Tarnel.Rpc.Serialization;

namespace Zelkor.ZelkorLib.Data.Messages.Realtime;

/// <summary>The base class for messages that contain the id and properties of a player.</summary>
public abstract class PlayerProps(long id, KvChangesCollection kvChanges) : ITarnelMessage
{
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

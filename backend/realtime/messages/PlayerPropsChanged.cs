using Tarnel.Rpc;
using Tarnel.Rpc.Serialization;

namespace Zelkor.ZelkorLib.Data.Messages.Realtime;

/// <summary>Changes of one player's properties.</summary>
public sealed class PlayerPropsChanged(long id, KvChangesCollection kvChanges) : ITarnelMessage
{
    public PlayerPropsChanged() : this(0, [])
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

    public override string ToString() => $"{nameof(PlayerPropsChanged)}[id={Id},changes={KvChanges.Count}]";
}

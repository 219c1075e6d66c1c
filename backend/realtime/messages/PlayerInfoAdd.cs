namespace Zelkor.ZelkorLib.Data.Messages.Realtime;

/// <summary>A player who is in the room, with all of his properties.</summary>
public sealed class PlayerInfoAdd(long id, KvChangesCollection kvChanges) : PlayerProps(id, kvChanges)
{
    public PlayerInfoAdd() : this(0)
    {
    }

    public PlayerInfoAdd(long id) : this(id, [])
    {
    }
}

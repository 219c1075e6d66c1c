namespace Zelkor.ZelkorLib.Data.Messages.Realtime;

/// <summary>A player in the room, with all properties.</summary>
public sealed class PlayerInfoAdd(long id, KvChangesCollection kvChanges) : PlayerProps(id, kvChanges)
{
    public PlayerInfoAdd() : this(0)
    {
    }

    public PlayerInfoAdd(long id) : this(id, [])
    {
    }
}

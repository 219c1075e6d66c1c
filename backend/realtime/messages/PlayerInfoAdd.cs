namespace Zelkor.ZelkorLib.Data.Messages.Realtime;

/// <summary>Adds a player with all properties to the clients' copies of the room.</summary>
public sealed class PlayerInfoAdd(long id, KvChangesCollection kvChanges) : PlayerProps(id, kvChanges)
{
    public PlayerInfoAdd() : this(0)
    {
    }

    public PlayerInfoAdd(long id) : this(id, [])
    {
    }
}

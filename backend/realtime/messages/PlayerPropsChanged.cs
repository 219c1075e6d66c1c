namespace Zelkor.ZelkorLib.Data.Messages.Realtime;

/// <summary>Changes some properties of one player in the clients' copies of the room.</summary>
public sealed class PlayerPropsChanged(long id, KvChangesCollection kvChanges) : PlayerProps(id, kvChanges)
{
    public PlayerPropsChanged() : this(0, [])
    {
    }

    public override string ToString() => $"{nameof(PlayerPropsChanged)}[id={Id},changes={KvChanges.Count}]";
}

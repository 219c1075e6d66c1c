namespace Zelkor.ZelkorLib.Data.Messages.Realtime;

/// <summary>Changes of one player's properties.</summary>
public sealed class PlayerPropsChanged(long id, KvChangesCollection kvChanges) : PlayerProps(id, kvChanges)
{
    public PlayerPropsChanged() : this(0, [])
    {
    }

    public override string ToString() => $"{nameof(PlayerPropsChanged)}[id={Id},changes={KvChanges.Count}]";
}

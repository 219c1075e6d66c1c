using Tarnel.Rpc.Serialization;

namespace Zelkor.ZelkorLib.Data.Messages.Realtime;

/// <summary>The complete state of a room for a player who joins it. The list of players includes this player.</summary>
public sealed class RoomInitialData : RoomPropsChanged
{
    public Guid Guid { get; set; }
    public int MaxPlayers { get; set; }

    /// <summary>Whether searches can find the room.</summary>
    public bool IsPublic { get; set; }

    /// <summary>The creation time in UTC.</summary>
    public DateTime Created { get; set; }

    public override void WriteTo(IRpcMessage message)
    {
        base.WriteTo(message);
        message.Write(Guid.ToByteArray());
        message.Write(MaxPlayers);
        message.Write(IsPublic);
        message.Write(Created.Ticks);
    }

    public override void MergeFrom(IRpcMessage message)
    {
        base.MergeFrom(message);
        Guid = new Guid(message.Take(16));
        MaxPlayers = message.ReadInt32();
        IsPublic = message.ReadBoolean();
        Created = new DateTime(message.ReadInt64(), DateTimeKind.Utc);
    }
}

using Tarnel.Rpc.Serialization;

namespace Zelkor.ZelkorLib.Data.Messages.Realtime;

/// <summary>The whole room as a newcomer finds it, himself among the players.</summary>
public sealed class RoomInitialData : RoomPropsChanged
{
    public Guid Guid { get; set; }
    public int MaxPlayers { get; set; }

    /// <summary>Whether strangers can find the room.</summary>
    public bool IsPublic { get; set; }

    /// <summary>In UTC.</summary>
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

using Tarnel.Rpc;
using Tarnel.Rpc.Serialization;

namespace Zelkor.ZelkorLib.Data.Messages.Realtime;

/// <summary>Removes a player from the clients' copies of the room after the player has left it.</summary>
public record struct PlayerInfoRemove(long Id) : ITarnelMessage
{
    public readonly void WriteTo(IRpcMessage message) => message.Write(Id);

    public void MergeFrom(IRpcMessage message) => Id = message.ReadInt64();
}

/*
 * Carries the room, the player's credentials and the protocol version that a client sends to join.
 * WriteTo and MergeFrom must keep the same field order and widths, because no field names or tags
 * are written.
 */
using Tarnel.Rpc;
using Tarnel.Rpc.Serialization;

namespace Zelkor.ZelkorLib.Data.Messages.Realtime;

/// <summary>A player's request to join a room. The token is sent unencrypted.</summary>
public sealed class HailMessage : ITarnelMessage
{
    public HailMessage()
    {
    }

    public HailMessage(Guid roomId, Credentials playerCredentials, int protocolVersion)
    {
        RoomId = roomId;
        PlayerCredentials = playerCredentials;
        ProtocolVersion = protocolVersion;
    }

    public Guid RoomId { get; set; }
    public Credentials PlayerCredentials { get; set; }
    public int ProtocolVersion { get; set; }

    public void WriteTo(IRpcMessage message)
    {
        // The 16 bytes go out without a length prefix, which is why MergeFrom takes exactly 16.
        message.Write(RoomId.ToByteArray());
        message.Write(ProtocolVersion);
        message.Write(PlayerCredentials.Id);
        message.Write(PlayerCredentials.Token ?? "");
    }

    public void MergeFrom(IRpcMessage message)
    {
        RoomId = new Guid(message.Take(16));
        ProtocolVersion = message.ReadInt32();
        // Arguments are evaluated from left to right, so the id is read before the token, as
        // written.
        PlayerCredentials = new Credentials(message.ReadInt64(), message.ReadString());
    }

    public override string ToString() =>
        $"{nameof(HailMessage)}[credentials={PlayerCredentials},roomGuid={RoomId},protocolVersion={ProtocolVersion}]";
}

namespace Tarnel.Networking.Udp.Messages;

/// <summary>
/// The type of a datagram. UserData contains a message of the program that uses the connection, and DeliveryAck acknowledges any reliable
/// datagram. All other types control the connection.
/// </summary>
public enum MessageType : byte
{
    ConnectReq = 0,
    ConnectResp = 1,
    Ping = 2,
    Pong = 3,
    DisconnectReq = 4,
    DisconnectResp = 5,
    ExpandMTURequest = 6,
    ExpandMTUSuccess = 7,
    DeliveryAck = 8,
    UserData = 9,
}

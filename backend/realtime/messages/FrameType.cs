namespace Zelkor.ZelkorLib.Data.Messages.Realtime;

/// <summary>The type of a message between client and room server. It is the first byte of the message.</summary>
internal enum FrameType : byte
{
    RemoteCall = 1,
    RoomInitialData = 2,
    RoomPropsChanged = 3,
    PlayerPropsChanged = 4,
    Hail = 5,
}

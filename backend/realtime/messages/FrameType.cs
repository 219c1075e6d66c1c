namespace Zelkor.ZelkorLib.Data.Messages.Realtime;

/// <summary>The first byte of everything that client and room server say to each other.</summary>
internal enum FrameType : byte
{
    RemoteCall = 1,
    RoomInitialData = 2,
    RoomPropsChanged = 3,
    PlayerPropsChanged = 4,
    Hail = 5,
}

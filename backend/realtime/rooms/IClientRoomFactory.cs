namespace Zelkor.ZelkorLib.Realtime.Rooms;

/// <summary>Creates the client's copy of a room after the client has joined it.</summary>
public interface IClientRoomFactory
{
    ClientGameRoom CreateRoom(ClientRoomCreationContext context);
}

namespace Zelkor.ZelkorLib.Realtime.Rooms;

/// <summary>Builds the game's picture of a room that was joined.</summary>
public interface IClientRoomFactory
{
    ClientGameRoom CreateRoom(ClientRoomCreationContext context);
}

/*
 * Bundles what a ClientGameRoom needs to start, and reads the room's guid, player limit,
 * visibility and creation time from the initial data.
 */
using Zelkor.ZelkorLib.Data.Messages.Realtime;

namespace Zelkor.ZelkorLib.Realtime.Rooms;

/// <summary>The data from which a client's copy of a room is created.</summary>
public sealed class ClientRoomCreationContext(
    long localPlayerId, RoomInitialData initialData, RealtimeConnectionClient connection, RealtimeConfigurationClient configuration)
{
    public long LocalPlayerId => localPlayerId;
    /// <summary>
    /// The check runs during construction, so the properties below can read InitialData without
    /// testing for null.
    /// </summary>
    public RoomInitialData InitialData { get; } = initialData ?? throw new ArgumentNullException(nameof(InitialData));
    public RealtimeConnectionClient Connection { get; } = connection ?? throw new ArgumentNullException(nameof(Connection));
    public RealtimeConfigurationClient Configuration => configuration;
    public DateTime Created => InitialData.Created;
    public Guid Guid => InitialData.Guid;
    public int MaxPlayers => InitialData.MaxPlayers;
    public bool IsPublic => InitialData.IsPublic;
}

/*
 * Plays the backend and the surroundings of one `TestRoom`, so that tests can run a room without a
 * real server. The room gets this object as its parameters and finds the configuration, with a
 * fake clock and a recorded log, and the rooms controller here. Reports from the room pass through
 * `Report`, which records them and then lets the test decide how they end. Players enter through
 * `Admit`, or through `CreatePlayer` if a test wants to do the joining itself.
 */
using System.Collections.Concurrent;
using Cinderlot.Tests.Support;
using Microsoft.Extensions.Time.Testing;
using Zelkor.ZelkorLib.Data.Realtime;
using Zelkor.ZelkorLib.Realtime;
using Zelkor.ZelkorLib.Realtime.Kv;
using Zelkor.ZelkorLib.Realtime.Players;
using Zelkor.ZelkorLib.Realtime.Rooms;

namespace Zelkor.Tests.Realtime;

/// <summary>A minimal host for one room. It records the reports of the room to the backend.</summary>
internal sealed class RoomHost : IServerRoomParametersProvider, IRoomsController
{
    /// <summary>
    /// The property initializers have already run here, so `Log` and `Time` exist before the
    /// configuration uses them.
    /// </summary>
    public RoomHost(int maxPlayers = 1000)
    {
        Configuration = new RealtimeConfiguration { LogManager = Log.Manager, LogManagerUser = Log.Manager, Time = Time };
        var context = new ServerRoomCreationContext(DateTime.UtcNow, maxPlayers, Guid.NewGuid(), isPublic: true, new KvCollection())
        {
            Parameters = this,
        };
        Room = new TestRoom(context);
    }

    public RecordedLog Log { get; } = new();
    public FakeTimeProvider Time { get; } = new();
    public RealtimeConfiguration Configuration { get; }
    public TestRoom Room { get; }
    public bool IsRegistered { get; private set; } = true;

    /// <summary>The reports that the room's host has sent to the backend.</summary>
    public ConcurrentQueue<string> Register { get; } = new();

    /// <summary>Runs for each report to the backend. Tests replace this function to delay the report or to make it fail.</summary>
    public Func<string, Task> OnRegister { get; set; } = _ => Task.CompletedTask;

    public IRoomsController RoomsController => this;

    /// <summary>
    /// The player is bound to the room but has not joined it, so the room does not list it yet.
    /// </summary>
    public NetworkPlayer CreatePlayer(long id, IRealtimeConnectionServer connection)
    {
        (var logger, var userLogger) = Configuration.GetPlayerLoggers("Player", id);
        NetworkPlayer player = Room.CreateNetworkPlayer(new(Room, id, logger, userLogger, connection, player: null!));
        player.BindToRoom(Room);
        return player;
    }

    public NetworkPlayer Admit(long id, IRealtimeConnectionServer connection)
    {
        NetworkPlayer player = CreatePlayer(id, connection);
        // The room rejects an id that is already present, so an earlier player with this id has to
        // go before the new one joins.
        Room.KickPlayerIfExists(id);
        Room.JoinPlayer(player);
        return player;
    }

    public void UnregisterRoom(ServerGameRoom room) => IsRegistered = false;

    public Task<IGameRoom> CreateRoom(RoomCreationInfo info) => throw new NotSupportedException();

    public Task DeleteRoom(Guid roomGuid) => Report("deleted");

    public Task SaveRoomResultFor(Guid roomGuid, IReadOnlyList<RoomResult> results) =>
        Report($"results of {string.Join(" and ", results.Select(result => result.Player.Id))}");

    public Task UpdateRoom(Guid roomGuid, int players, bool isPublic) => Report($"{players} players{(isPublic ? "" : ", private")}");

    private Task Report(string report)
    {
        // The report is recorded first, so it stays visible even if `OnRegister` throws or never
        // completes.
        Register.Enqueue(report);
        return OnRegister(report);
    }
}

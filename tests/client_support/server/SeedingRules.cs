using System.Collections.Concurrent;
using Brassfold.Cinderlot.Lib;
using Brassfold.Cinderlot.Lib.Data;
using Brassfold.Cinderlot.Lib.Model.Arena;
using Zelkor.ZelkorLib.Backend.Sessions;
using Zelkor.ZelkorLib.Data.Attributes;
using Zelkor.ZelkorLib.Data.Factories;
using Zelkor.ZelkorLib.Logging;

[assembly: ResolveMessagesFromAssemblies(typeof(AssemblyProvider))]

namespace Brassfold.Cinderlot.Tests.Play;

/// <summary>Runs the real rules with loaded tables and the same random numbers in every run.</summary>
internal sealed class SeedingRules(IStuff stuff) : IBackendServerFactory
{
    private readonly ConcurrentDictionary<long, ServerSession> sessions = [];
    private Action<Seed>? nextSeed;
    private StoredRecord? nextRecord;
    private int logins;

    public int Logins => logins;

    public int RandomSeed { get; set; }

    public ServerSession SessionOf(long playerId) => sessions[playerId];

    public void SeedNextLogin(Action<Seed> seed) => Volatile.Write(ref nextSeed, seed);

    public void StoreForNextLogin(SavedPlayer record, Version? dataVersion = null) =>
        Volatile.Write(ref nextRecord, new(record, dataVersion ?? VersionProvider.Newest));

    public Task Init(Zelkor.ZelkorLib.Data.Storage.IStorage storage, IUserLogger logger) => Task.CompletedTask;

    public async Task<BackendSessionServer> CreateSession(SessionCreationContextServer context)
    {
        if (Interlocked.Exchange(ref nextRecord, null) is { } stored)
        {
            context.DataLayer.Player.DataVersion = stored.DataVersion;
            context.DataLayer.Player.WriteObjectData(stored.Record);
            await context.DataLayer.Player.SaveAsync();
        }

        ServerSession session = ServerSession.Create(context, stuff, new Random(RandomSeed * 1000 + Interlocked.Increment(ref logins)));
        if (Interlocked.Exchange(ref nextSeed, null) is { } seed)
        {
            // Loads the player. When the client later requests its data, the session first saves this player, including the changes below.
            await session.GetInitializePlayerData();
            seed(new Seed(session.ModelPlayer, stuff));

            // Creates the public profile with the arena rating, because otherwise only a battle would create it.
            Arena arena = session.ModelPlayer.Arena;
            if (arena.Calibration.Done) await ArenaProfiles.UpdatePvpPublicProfile(context.DataLayer.Player, arena, []);
        }

        return sessions[context.PlayerId] = session;
    }

    private sealed record StoredRecord(SavedPlayer Record, Version DataVersion);
}

using Zelkor.ZelkorLib.Backend.Sessions;
using Zelkor.ZelkorLib.Data.Factories;
using Zelkor.ZelkorLib.Data.Storage;
using Zelkor.ZelkorLib.Logging;

namespace Brassfold.Cinderlot.Lib;

/// <summary>The host's way into the rules: loads the tables once, then makes a session for every player who logs in.</summary>
public sealed class ServerSessionFactory : IBackendServerFactory
{
    private readonly WrongPromocodes wrongPromocodes = new();
    private IStuff? stuff;

    public static async Task<IStuff> GetStuffAsync(IStorage storage) => await StuffCatalogue.LoadAsync(storage);

    public async Task Init(IStorage storage, IUserLogger logger)
    {
        ArgumentNullException.ThrowIfNull(storage);
        Log.Set(logger);
        IStuff tables = await GetStuffAsync(storage);

        // Sealed tables have passed it. There it only has the code compiled that the first player will wait for.
        Task trial = Task.Run(() => TrialLogin.RunAsync(tables));
        if (!Seal.Holds(storage)) await trial;
        stuff = tables;
    }

    public Task<BackendSessionServer> CreateSession(SessionCreationContextServer sessionContext)
    {
        ServerSession session = ServerSession.Create(sessionContext, stuff!);
        session.WrongPromocodes = wrongPromocodes;
        return Task.FromResult<BackendSessionServer>(session);
    }
}

using Zelkor.ZelkorLib.Backend.Sessions;
using Zelkor.ZelkorLib.Data.Factories;
using Zelkor.ZelkorLib.Data.Storage;
using Zelkor.ZelkorLib.Logging;

namespace Brassfold.Cinderlot.Lib;

/// <summary>Loads the tables once and creates a session for each player who logs in.</summary>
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

        // If the tables are unchanged since the build, this test login has already succeeded during the build. It still runs in the
        // background, so that its code is compiled before the first player logs in.
        Task testLogin = Task.Run(() => TestLogin.RunAsync(tables));
        if (!Seal.IsValid(storage)) await testLogin;
        stuff = tables;
    }

    public Task<BackendSessionServer> CreateSession(SessionCreationContextServer sessionContext)
    {
        ServerSession session = ServerSession.Create(sessionContext, stuff!);
        session.WrongPromocodes = wrongPromocodes;
        return Task.FromResult<BackendSessionServer>(session);
    }
}

using Zelkor.ZelkorLib.Backend.Sessions;
using Zelkor.ZelkorLib.Data.Storage;
using Zelkor.ZelkorLib.Logging;

namespace Zelkor.ZelkorLib.Data.Factories;

/// <summary>Creates the game's server sessions for the host.</summary>
public interface IBackendServerFactory
{
    /// <summary>Creates the session of a player who logs in. Several calls can run at the same time.</summary>
    Task<BackendSessionServer> CreateSession(SessionCreationContextServer sessionContext);

    /// <summary>Loads the data that all sessions share. The host calls this once, before it creates the first session.</summary>
    Task Init(IStorage storage, IUserLogger logger);
}

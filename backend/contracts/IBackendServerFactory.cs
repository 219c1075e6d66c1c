using Zelkor.ZelkorLib.Backend.Sessions;
using Zelkor.ZelkorLib.Data.Storage;
using Zelkor.ZelkorLib.Logging;

namespace Zelkor.ZelkorLib.Data.Factories;

/// <summary>The game's rules as the host sees them.</summary>
public interface IBackendServerFactory
{
    /// <summary>Called for each login, perhaps for several players at once.</summary>
    Task<BackendSessionServer> CreateSession(SessionCreationContextServer sessionContext);

    /// <summary>Loads what all sessions share; it completes once, before the first of them.</summary>
    Task Init(IStorage storage, IUserLogger logger);
}

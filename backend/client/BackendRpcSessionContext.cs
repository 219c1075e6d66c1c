using Tarnel.Logging;
using Zelkor.ZelkorLib.Data;

namespace Zelkor.ZelkorLib.Backend;

/// <summary>The settings that a backend connection needs in addition to those of the RPC layer.</summary>
public class BackendRpcSessionContext
{
    public ILogManager LogManagerBackend { get; set; } = LogManager.Dummy;

    public ILogManager LogManagerBackendUser { get; set; } = LogManager.Dummy;

    /// <summary>The context on which the user session's timers run. If null, they run on thread-pool threads.</summary>
    public SynchronizationContext? Context { get; set; }
}

/// <summary>The settings of a backend connection on the client, with the credentials of the project.</summary>
public class BackendRpcSessionContextClient : BackendRpcSessionContext
{
    public Credentials ProjectCredentials { get; set; }
}

using Tarnel.Logging;
using Zelkor.ZelkorLib.Data;

namespace Zelkor.ZelkorLib.Backend;

/// <summary>What a backend connection needs beyond the transport's own context.</summary>
public class BackendRpcSessionContext
{
    public ILogManager LogManagerBackend { get; set; } = LogManager.Dummy;

    public ILogManager LogManagerBackendUser { get; set; } = LogManager.Dummy;

    /// <summary>Where the user session's timers run; on worker threads when there is none.</summary>
    public SynchronizationContext? Context { get; set; }
}

/// <summary>The same for the client's end.</summary>
public class BackendRpcSessionContextClient : BackendRpcSessionContext
{
    public Credentials ProjectCredentials { get; set; }
}

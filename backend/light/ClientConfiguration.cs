using Tarnel.Logging;
using Zelkor.ZelkorLib.Data;

namespace Zelkor.ZelkorLib.Services;

/// <summary>The settings of requests to the backend.</summary>
public class ClientConfiguration
{
    public ILogger? Log { get; set; }

    public string? Url { get; set; }

    public Credentials ProjectCredentials { get; set; }

    /// <summary>The timeout of each request, in milliseconds.</summary>
    public int ConnectTimeout { get; set; } = 10_000;

    public string? Version { get; set; }

    /// <summary>The version of the backend's data files. It is not part of any request.</summary>
    /// <remarks>Part of the public API. The game itself does not use it.</remarks>
    public string? StorageVersion { get; set; }
}

using Tarnel.Logging;
using Zelkor.ZelkorLib.Data;

namespace Zelkor.ZelkorLib.Services;

/// <summary>The settings of requests that go to the backend itself.</summary>
public class ClientConfiguration
{
    public ILogger? Log { get; set; }

    public string? Url { get; set; }

    public Credentials ProjectCredentials { get; set; }

    /// <summary>The time limit of each request, in milliseconds.</summary>
    public int ConnectTimeout { get; set; } = 10_000;

    public string? Version { get; set; }

    /// <remarks>Promised to callers; the game itself does not use it.</remarks>
    public string? StorageVersion { get; set; }
}

using Brassfold.Common.Model.Loading;
using Tarnel.Rpc.Net.Tcp;

namespace Brassfold.Common.Model.Connection;

/// <summary>Opens and closes the connection. If this fails, the exception holder contains the reason.</summary>
public interface IConnectionManager
{
    event Action<RpcClientStatus, Exception?> OnStatusChanged;

    /// <summary>The region of the server to which the client connected last.</summary>
    string? Region { get; }

    RpcClientStatus Status { get; }

    /// <summary>Whether the last <see cref="ConnectAsync"/> has succeeded and its connection is still open.</summary>
    bool IsReady { get; }

    Task<ConnectionInfo> ConnectAsync(IProgress<LoadingInfo>? progress);
    void Disconnect();
    void Disconnect(Exception exception);
    Task GetProjectSettingsAsync();
}

/// <summary>
/// The announcements that the web API sends with the list of servers: a new version of the game, and the next maintenance.
/// </summary>
public sealed record ConnectionInfo(bool UpdateAvailable, MaintenanceInfo? UpcomingMaintenance);

/// <summary>The start and the end of a maintenance of the server, in UTC.</summary>
public sealed record MaintenanceInfo(DateTime Since, DateTime Until);

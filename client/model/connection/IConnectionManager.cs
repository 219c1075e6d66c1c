using Brassfold.Common.Model.Loading;
using Tarnel.Rpc.Net.Tcp;

namespace Brassfold.Common.Model.Connection;

/// <summary>Opens and closes the connection. What fails here can be read from the exception holder afterwards.</summary>
public interface IConnectionManager
{
    event Action<RpcClientStatus, Exception?> OnStatusChanged;

    /// <summary>The region of the last connection that was opened.</summary>
    string? Region { get; }

    RpcClientStatus Status { get; }

    /// <summary>Whether the last <see cref="ConnectAsync"/> has succeeded and its connection still stands.</summary>
    bool IsReady { get; }

    Task<ConnectionInfo> ConnectAsync(IProgress<LoadingInfo>? progress);
    void Disconnect();
    void Disconnect(Exception exception);
    Task GetProjectSettingsAsync();
}

/// <summary>What the list of endpoints had to announce.</summary>
public sealed record ConnectionInfo(bool UpdateAvailable, MaintenanceInfo? UpcomingMaintenance);

/// <summary>A maintenance window, in UTC.</summary>
public sealed record MaintenanceInfo(DateTime Since, DateTime Until);

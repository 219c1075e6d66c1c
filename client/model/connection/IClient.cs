using System.Net;
using Tarnel.Networking;
using Tarnel.Rpc.Net.Tcp;
using Zelkor.ZelkorLib.Data;

namespace Brassfold.Common;

/// <summary>The connection to the backend. All events are raised on the main thread.</summary>
public interface IClient
{
    /// <summary>Raised in every frame while a connection exists, with its current statistics.</summary>
    event Action<IConnectionStatistics> OnStatisticsChanged;

    event Action<RpcClientStatus> StatusChanged;

    /// <summary>
    /// Raised when an open connection closes, before <see cref="StatusChanged"/> reports this. The exception is the error for which the
    /// client has closed the connection, or the reason that the server has sent. Otherwise it is null, for example after a network failure.
    /// </summary>
    event Action<Exception?> OnConnectionLost;

    /// <summary>
    /// The status of the connection. "Session ready" only means that the connection is open. The player may not have logged in yet.
    /// </summary>
    RpcClientStatus Status { get; }

    /// <summary>Whether the connection is open at this moment. The event about its end may follow later.</summary>
    bool IsOpen { get; }

    Task OpenConnectionAsync(IPEndPoint endpoint, CancellationToken cancellation);
    void CloseConnection();
    void Service();
    void Shutdown();
    Task<ProjectSettings> GetProjectSettingsAsync();

    /// <summary>
    /// Completes when the server has executed all earlier requests. If the connection is closed before that, the server drops the requests
    /// that it has not started.
    /// </summary>
    Task WaitForServerAsync();

    Task<RegisterResponse> RegisterAsync(RegisterRequest registerRequest);
    Task<StartSessionResponse> StartSessionAsync(Credentials credentials, ClientInfo clientInfo);
    Task CloseSessionAsync();
    Task<RestoreAccountResponse> RestoreAccountAsync(ServiceCredentials serviceCredentials);
    Task DeleteAccountAsync(Credentials credentials);
}

using System.Net;
using Tarnel.Networking;
using Tarnel.Rpc.Net.Tcp;
using Zelkor.ZelkorLib.Data;

namespace Brassfold.Common;

/// <summary>The one connection to the backend. All events arrive on the main thread.</summary>
public interface IClient
{
    /// <summary>Raised every frame while there is a connection.</summary>
    event Action<IConnectionStatistics> OnStatisticsChanged;

    event Action<RpcClientStatus> StatusChanged;

    /// <summary>Raised on every close, before the status changes; without a cause when the close was orderly.</summary>
    event Action<Exception?> OnConnectionLost;

    /// <summary>"Session ready" means an accepted connection, not yet a player who has logged in.</summary>
    RpcClientStatus Status { get; }

    /// <summary>Whether the connection stands at this moment; the events may not have told of its close yet.</summary>
    bool IsOpen { get; }

    Task OpenConnectionAsync(IPEndPoint endpoint, CancellationToken cancellation);
    void CloseConnection();
    void Service();
    void Shutdown();
    Task<ProjectSettings> GetProjectSettingsAsync();

    /// <summary>Ends once the server has done all that was sent before. What it has not begun when the line closes, it drops.</summary>
    Task WaitForServerAsync();

    Task<RegisterResponse> RegisterAsync(RegisterRequest registerRequest);
    Task<StartSessionResponse> StartSessionAsync(Credentials credentials, ClientInfo clientInfo);
    Task CloseSessionAsync();
    Task<RestoreAccountResponse> RestoreAccountAsync(ServiceCredentials serviceCredentials);
    Task DeleteAccountAsync(Credentials credentials);
}

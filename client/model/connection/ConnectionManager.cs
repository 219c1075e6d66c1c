using System.Net;
using Brassfold.Common.Model.Account;
using Brassfold.Common.Model.Loading;
using Brassfold.Common.Model.Logging;
using Brassfold.Common.Model.Settings;
using Tarnel.Rpc.Net.Tcp;
using Tarnel.Rpc.Payload;
using Zelkor.ZelkorLib.Data;
using Zelkor.ZelkorLib.Data.Exceptions;
using Zelkor.ZelkorLib.Service;

namespace Brassfold.Common.Model.Connection;

/// <summary>Opens the connection to the backend and notifies the state machines when it is lost.</summary>
public sealed class ConnectionManager(
    IClient client,
    IAccountManager accounts,
    ISettings settings,
    ClientSettings clientSettings,
    EndpointDirectory directory,
    INestedStateMachine windows,
    IMainStateMachine places,
    IConnectionExceptionHolder exceptionHolder,
    TimeProvider clock) : IConnectionManager
{
    private const int MaxRejections = 3;
    private static readonly TimeSpan RejectionPeriod = TimeSpan.FromMinutes(1);

    private readonly PluginStatus pluginStatus = new("ConnectionStatus", actionsCount: 10);
    private readonly List<DateTimeOffset> rejections = [];
    private Exception? connectionException;
    private TaskCompletionSource? connectionClosed;

    public event Action<RpcClientStatus, Exception?>? OnStatusChanged;

    public string? Region { get; private set; }

    /// <summary>The status of the last connection. It may stay "connecting" after a failed attempt.</summary>
    public RpcClientStatus Status { get; private set; }

    public bool IsReady => Status == RpcClientStatus.SessionReady && client.IsOpen;

    /// <summary>Whether the player reads why the connection was lost, or has opened the form for a bug report there.</summary>
    private bool IsMessageOpen => places.CurrentState is IConnectionLostState or IBugReportNestingState;

    /// <summary>
    /// Whether this message says why the player could not log in or register. It must then stay visible if the connection is lost.
    /// </summary>
    private bool IsRejectionOpen =>
        IsMessageOpen && !accounts.Account.Exist && exceptionHolder.CurrentException.Value is { } reason && !Outage.IsCauseOf(reason);

    [Inject]
    public void Initialize()
    {
        client.OnConnectionLost += cause => connectionException = cause;
        client.StatusChanged += Client_StatusChanged;
    }

    public async Task<ConnectionInfo> ConnectAsync(IProgress<LoadingInfo>? progress)
    {
        // The event about the end of the last connection may still be pending. It must arrive first, because it would otherwise be mistaken
        // for the end of the new one.
        if (Status == RpcClientStatus.SessionReady) await CloseAndWaitAsync();

        SetStatus(RpcClientStatus.Connecting);
        try
        {
            progress?.Report(new("loading_connection_endpoints", 0.05f));
            EndpointsHolder endpoints = await directory.GetEndpointsAsync();

            progress?.Report(new("loading_connection_ping", 0.2f));
            Endpoint closest = await EndpointsStats.GetClosest(endpoints, retries: 3);
            if (closest.BackendPort == 0) throw new ZeroPortException();

            progress?.Report(new("loading_connection_connect", 0.8f));
            await OpenConnectionAsync(closest);

            progress?.Report(new("loading_connection", 1));
            if (Status == RpcClientStatus.Disconnected)
                throw new ConnectionLostException(new InvalidOperationException($"Insufficient status change {Status} => SessionReady"));

            SetStatus(RpcClientStatus.SessionReady);
            return directory.ReadAnnouncements(endpoints);
        }
        catch (Exception failure)
        {
            throw Publish(failure, "ConnectionFailed");
        }
    }

    public void Disconnect()
    {
        if (client.Status == RpcClientStatus.SessionReady) client.CloseConnection();
        else if (Status != RpcClientStatus.Disconnected) SetDisconnected(null, context: "");
    }

    public void Disconnect(Exception exception)
    {
        if (client.Status == RpcClientStatus.SessionReady) client.CloseConnection();
        else SetDisconnected(exception, "Disconnect");
    }

    public async Task GetProjectSettingsAsync()
    {
        Log.Info("ConnectionManager.GetProjectSettingsAsync");
        try
        {
            ProjectSettings project = await client.GetProjectSettingsAsync();
            settings.PrivacyPolicyUrl = settings.TermsOfUseUrl = "";
            (settings.OnlyUniqueNicknames, settings.NicknameRegexpPattern) = project;
        }
        catch (Exception failure)
        {
            Exception cause = failure is InvalidOperationException ? new ConnectionLostException(failure) : failure;
            throw Publish(cause, "GetProjectSettingsFailed");
        }
    }

    private Task CloseAndWaitAsync()
    {
        connectionClosed = new(TaskCreationOptions.RunContinuationsAsynchronously);
        client.CloseConnection();
        return connectionClosed.Task;
    }

    private async Task OpenConnectionAsync(Endpoint endpoint)
    {
        var address = new IPEndPoint(IPAddress.Parse(endpoint.NodeIp4), endpoint.BackendPort);
        Log.Info($"ConnectionManager.OpenConnectionAsync Connecting to {endpoint.Region} {address}");

        using var limit = new CancellationTokenSource(TimeSpan.FromMilliseconds(clientSettings.ConnectionTimeout), clock);
        try
        {
            await client.OpenConnectionAsync(address, limit.Token);
            Region = endpoint.Region;
        }
        catch (Exception) when (limit.IsCancellationRequested)
        {
            throw new System.TimeoutException();
        }
        catch (Exception failure) when (failure is InvalidOperationException or OperationCanceledException or IOException)
        {
            // The connection was closed during the handshake.
            throw new ConnectionLostException(failure);
        }
    }

    private Exception Publish(Exception failure, string context)
    {
        Log.Info($"ConnectionManager.{context} with exception {failure}");
        return exceptionHolder.UpdateException(failure, $"ConnectionManager.{context}(Exception exception)");
    }

    private void SetDisconnected(Exception? cause, string context)
    {
        if (cause is not null && !IsRejectionOpen)
        {
            Exception shown = Publish(cause, context);
            if (cause is ServerConnectionCloseException || Outage.IsCauseOf(shown)) Log.Warning(shown.ToString());
            else Log.Error(shown.ToString());
        }
        else if (!IsMessageOpen)
        {
            // The window for a lost connection shows the stored exception. The exception is therefore deleted only while this window is
            // closed.
            exceptionHolder.UpdateException(null);
        }

        SetStatus(RpcClientStatus.Disconnected, cause);
    }

    private void SetStatus(RpcClientStatus status, Exception? cause = null)
    {
        Log.Info($"ConnectionManager.StatusChanged to {status}");
        Status = status;
        pluginStatus.OnAction($"{status}", internalCallsComplete: false);
        OnStatusChanged?.Invoke(status, cause);
        pluginStatus.OnAction($"{status}", internalCallsComplete: true);
    }

    private void Client_StatusChanged(RpcClientStatus status)
    {
        if (status != RpcClientStatus.Disconnected) return;

        bool wasConnecting = Status == RpcClientStatus.Connecting;
        Exception? cause = connectionException;
        connectionException = null;
        SetDisconnected(cause, "ConnectionLost");
        connectionClosed?.TrySetResult();

        // The player decides when to close the message, for example about a rejected login. The game then connects again.
        if (IsMessageOpen) return;

        if (CanReconnectAfter(cause)) windows.Event(NestedState.ConnectionPending, requireTransition: false);
        else places.Event(DefaultState.ConnectionLost, requireTransition: false);

        // After a logout, the game is loaded again at once. If the connection could not be opened, the player must first see the reason.
        if (cause is null && !wasConnecting && !accounts.Account.Exist)
            places.Event(ConnectionLostState.Reconnect, requireTransition: false);
    }

    private bool CanReconnectAfter(Exception? cause)
    {
        if (!accounts.Account.Exist) return false;

        // If another device has logged in with this account, this device does not reconnect. Otherwise, the two devices would log each
        // other out forever.
        if (exceptionHolder.CurrentException.Value is AccountInUseException && cause is not null) return false;

        // A reconnect starts with an event for the nested state machine. While the player is leaving the town, this state machine is
        // stopped and cannot handle the event.
        if (places.CurrentState is ISceneLoadingState && !windows.IsRunning) return false;

        return cause is not RemotingException || Outage.IsCauseOf(cause) || CountRejection() < MaxRejections;
    }

    /// <summary>
    /// Records that a call has failed, and returns the number of recent failures. If this number is too high, the client does not
    /// reconnect, because the same call would probably fail again after each login.
    /// </summary>
    private int CountRejection()
    {
        DateTimeOffset now = clock.GetUtcNow();
        rejections.RemoveAll(rejection => now - rejection > RejectionPeriod);
        rejections.Add(now);
        return rejections.Count;
    }
}

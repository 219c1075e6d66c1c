using Brassfold.Cinderlot.Model.Client;
using Brassfold.Common;
using Brassfold.Common.Model.Account;
using Brassfold.Common.Model.Connection;
using Zelkor.Proto.Data;

namespace Brassfold.Cinderlot.Model.Loading;

public interface IGameLoadStateManager : IDisposable
{
    /// <summary>The last maintenance that prevented the player from logging in.</summary>
    MaintenanceInfo? Maintenance { get; }
}

/// <summary>Starts to load or to reconnect when the matching state is entered, and raises the event for the result.</summary>
public sealed class GameLoadStateManager(
    IGameLoader loader,
    IMainStateMachine places,
    INestedStateMachine windows,
    IConnectionExceptionHolder exceptionHolder,
    ISceneManager scenes) : IGameLoadStateManager
{
    private int newestLoad;
    private bool disposed;

    public MaintenanceInfo? Maintenance { get; private set; }

    private bool IsWaitingForReconnect => !disposed && windows.CurrentState is IConnectionPendingState;

    [Inject]
    public void Initialize() => windows.OnStateChanged += NestedStateMachine_OnStateChanged;

    public void Dispose() => disposed = true;

    private void NestedStateMachine_OnStateChanged(Type? fromState, Type toState, Args? args)
    {
        if (disposed) return;

        if (toState.IsAssignableTo(typeof(IGameLoadEntryState))) Load();
        else if (toState.IsAssignableTo(typeof(IConnectionPendingState))) Reconnect();
    }

    private void Load()
    {
        // Deletes the reason for an earlier failure. Otherwise, the player would read it if the connection is lost during this attempt.
        exceptionHolder.UpdateException(null);

        int load = ++newestLoad;
        loader.LoadAsync().ContinueWithCallbacks(
            player =>
            {
                if (IsNewest() && windows.CurrentState is IGameLoadEntryState) OnLoadingComplete(player);
            },
            failure =>
            {
                if (IsNewest()) OnLoadingFailed(failure);
            });

        bool IsNewest() => !disposed && load == newestLoad;
    }

    private void OnLoadingComplete(PlayerInitializtionInfo player)
    {
        loader.CheckClientStatus();
        windows.Event(player.StartScene switch
        {
            StartScene.Map => GameLoadEntryState.Map,
            StartScene.Battle => GameLoadEntryState.Battle,
            _ => GameLoadEntryState.Downtown,
        });
    }

    private void OnLoadingFailed(Exception failure)
    {
        Log.Info($"GameLoadStateManager.OnLoadingFailed catched {failure}");
        EventArgs? nextWindow = failure switch
        {
            VersionNotFoundException => GameLoadEntryState.UpdateRequired,
            ServerDownException => GameLoadEntryState.ServerDown,
            ServerMaintenanceException => GameLoadEntryState.Maintenance,
            PrivacyPolicyRequiredException => GameLoadEntryState.PrivacyPolicyRequired,
            RegistrationRequiredException => GameLoadEntryState.RegistrationRequired,
            StartSessionException or BindAccountException or RegisterException or RestoreAccountException or LoginException =>
                GameLoadEntryState.ReloginRequired,
            _ => null,
        };

        Record(failure);
        if (nextWindow is null) GiveUp(failure);
        else windows.Event(nextWindow, requireTransition: false);
    }

    private void Reconnect() => loader.ReconnectAsync().ContinueWithCallbacks(OnReconnectComplete, OnReconnectFailed);

    private void OnReconnectComplete(PlayerInitializtionInfo player)
    {
        if (!IsWaitingForReconnect) return;

        loader.CheckClientStatus();

        // If a response was lost with the connection, the server may have moved the player to another scene. A reconnect does not change
        // the scene, so the game must be loaded again.
        bool isElsewhere = player.StartScene switch
        {
            StartScene.Map => scenes.MenuLoaded(),
            StartScene.Downtown => scenes.MapLoaded(),
            _ => !scenes.BattleLoaded(),
        };
        if (isElsewhere)
        {
            places.Event(DefaultState.ConnectionLost);
        }
        else
        {
            // Deletes the reason why the connection was lost. Otherwise, the player could read it after a later loss for another reason.
            exceptionHolder.UpdateException(null);
            windows.Event(ConnectionPendingState.ReconnectSuccess);
        }
    }

    private void OnReconnectFailed(Exception failure)
    {
        Log.Info($"GameLoadStateManager.OnReconnectFailed catched {failure}");
        if (failure is MultiplyReconnectionsException || disposed) return;

        Record(failure);
        if (!Outage.IsCauseOf(failure))
        {
            // The client does not try again after this error, so the player is informed, unless the game is already loading or shows a
            // lost connection. If the reconnect has replaced a message about a failed start, the game is not loading.
            if (IsWaitingForReconnect || places.CurrentState is not (IConnectionLostState or IGameLoadState)) GiveUp(failure);
        }
        else if (IsWaitingForReconnect)
        {
            Reconnect();
        }
    }

    private void Record(Exception failure)
    {
        if (failure is ServerMaintenanceException closed) Maintenance = new(closed.MaintenanceSince, closed.MaintenanceUntil);

        bool isExpected = Outage.IsCauseOf(failure) || failure
            is VersionNotFoundException or ServerDownException or ServerMaintenanceException
            or PrivacyPolicyRequiredException or RegistrationRequiredException or CanceledException
            or StartSessionException { Status: PlayerLoadStatus.WrongCredentials or PlayerLoadStatus.Blocked }
            or BindAccountException { FailureReason: BindSocialFailureReason.BoundToAnotherAccount };
        if (!isExpected) Log.Exception((failure as ExecutionInterruptException)?.Inner ?? failure);
    }

    private void GiveUp(Exception failure)
    {
        bool isMessageOpen = places.CurrentState is IConnectionLostState or IBugReportNestingState;

        // If the call was interrupted by the end of the connection, the connection manager stores the reason, if there is one. If another
        // device has logged in, the message already says so, and this failure is only a consequence.
        bool isExplained = failure is ExecutionInterruptException
            || (isMessageOpen && exceptionHolder.CurrentException.Value is AccountInUseException);
        if (!isExplained) exceptionHolder.UpdateException(failure);
        if (!isMessageOpen) places.Event(DefaultState.ConnectionLost);
    }
}

using Brassfold.Cinderlot.Model.Analytics;
using Brassfold.Cinderlot.Model.Client;

namespace Brassfold.Cinderlot.Model;

public interface ILoadingObserver
{
    /// <summary>Reports the start of the game as soon as analytics is ready. Called once per frame.</summary>
    void Service();
}

/// <summary>
/// Reports to analytics whether the game has started and how long this took. After that, reports each time that the game shows a lost
/// connection or a failed start.
/// </summary>
public sealed class LoadingObserver(IClient client, TimeProvider clock) : ILoadingObserver
{
    private const string FailureReason = "error";

    private readonly bool knownPlayer = Common.PlayerPrefsWrapper.Credentials != default;
    private readonly DateTimeOffset appLaunchTime = clock.GetUtcNow();
    private bool startReported;
    private bool outcomeReported;

    private int ElapsedSeconds => (int)Math.Round((clock.GetUtcNow() - appLaunchTime).TotalSeconds);

    [Inject]
    public void Initialize(IReadOnlyMainStateMachine places, IReadOnlyNestedStateMachine windows)
    {
        places.OnStateChanged += StateMachine_OnStateChanged;
        windows.OnStateChanged += StateMachine_OnStateChanged;
    }

    public void Service()
    {
        if (startReported || outcomeReported || !OxmireAnalytics.IsInited()) return;

        startReported = true;
        OxmireAnalytics.Report(() =>
        [
            new AnalyticsInitEvent(knownPlayer),
            knownPlayer ? new KnownPlayerAnalyticsInitEvent() : new UnknownPlayerAnalyticsInitEvent(),
        ]);
    }

    private void StateMachine_OnStateChanged(Type? fromState, Type toState, Args? args)
    {
        if (toState.IsAssignableTo(typeof(ILaunchSuccedState)) && !outcomeReported) OnLaunchSucced(ElapsedSeconds);
        if (toState.IsAssignableTo(typeof(IConnectionLostState)) || toState.IsAssignableTo(typeof(ILaunchFailedState)))
        {
            if (outcomeReported) OxmireAnalytics.Report(() => new OnDisconnectEvent(ElapsedSeconds, FailureReason, knownPlayer));
            else OnLaunchFailed(ElapsedSeconds);
        }
    }

    private void OnLaunchSucced(int seconds)
    {
        outcomeReported = true;
        OxmireAnalytics.Report(() =>
        [
            new LaunchSuccedEvent(seconds, knownPlayer),
            knownPlayer ? new KnownPlayerLaunchSuccedEvent(seconds) : new UnknownPlayerLaunchSuccedEvent(seconds),
        ]);
        client.Session.OnLaunchSucced();
    }

    private void OnLaunchFailed(int seconds)
    {
        outcomeReported = true;
        OxmireAnalytics.Report(() =>
        [
            new LaunchFailedEvent(seconds, FailureReason, knownPlayer),
            knownPlayer
                ? new KnownPlayerLaunchFailedEvent(seconds, FailureReason)
                : new UnknownPlayerLaunchFailedEvent(seconds, FailureReason),
        ]);
    }
}

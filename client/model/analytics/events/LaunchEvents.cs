/*
 * Reports the start of analytics and the outcome of a launch or connection. There is a general
 * event with a flag for known players, and there are separate events for known and unknown players
 * whose keys already say which is meant, so these leave the flag out. The launch results share a
 * base class that drops missing values from both formats. All keys are fixed texts, independent of
 * the type names.
 */
namespace Brassfold.Cinderlot.Model.Analytics;

public sealed class AnalyticsInitEvent(bool knownPlayer)
    : BaseAnalyticsEvent([("KnownPlayer", knownPlayer)], numbers: [knownPlayer ? 1 : 0])
{
    public override string Key => "BehaviourAnalyticsInit";
}

public sealed class KnownPlayerAnalyticsInitEvent : ParameterlessAnalyticsEvent
{
    public override string Key => "BehaviourAnalyticsInitKnownPlayer";
}

public sealed class UnknownPlayerAnalyticsInitEvent : ParameterlessAnalyticsEvent
{
    public override string Key => "BehaviourAnalyticsInitUncknownPlayer";
}

/// <summary>
/// Reports the result of a launch or a later disconnection, and the seconds since the game was started. The event can also contain the
/// reason for a failure, and whether an account was stored on the device before the launch.
/// </summary>
public abstract class BaseLaunchResultEvent(string key, int timeElapsedSec, string? failureReason = null, bool? knownPlayer = null)
    : BaseAnalyticsEvent(
        [.. new Param[] { ("TimeElapsedSec", timeElapsedSec), ("FailureReason", failureReason), ("KnownPlayer", knownPlayer) }
            .Where(named => named.Value is not null)],
        failureReason is null ? [] : [failureReason],
        knownPlayer is { } known ? [timeElapsedSec, known ? 1 : 0] : [timeElapsedSec])
{
    public override string Key => key;
}

/// <summary>
/// The flag is passed by name because the failure reason before it stays null. A known player after
/// 42 seconds gives no texts and the numbers 42 and 1.
/// </summary>
public sealed class LaunchSuccedEvent(int timeElapsedSec, bool knownPlayer)
    : BaseLaunchResultEvent("BehaviourLaunchSucced", timeElapsedSec, knownPlayer: knownPlayer);

/// <summary>
/// Without a flag the number list holds only the seconds, so readers of the list must not expect a
/// second number here.
/// </summary>
public sealed class KnownPlayerLaunchSuccedEvent(int timeElapsedSec)
    : BaseLaunchResultEvent("BehaviourLaunchSuccedKnownPlayer", timeElapsedSec);

public sealed class UnknownPlayerLaunchSuccedEvent(int timeElapsedSec)
    : BaseLaunchResultEvent("BehaviourLaunchSuccedUnknownPlayer", timeElapsedSec);

/// <summary>
/// An unknown player who fails after 42 seconds gives the reason as the only text and the numbers
/// 42 and 0.
/// </summary>
public sealed class LaunchFailedEvent(int timeElapsedSec, string failureReason, bool knownPlayer)
    : BaseLaunchResultEvent("BehaviourLaunchFailed", timeElapsedSec, failureReason, knownPlayer);

public sealed class KnownPlayerLaunchFailedEvent(int timeElapsedSec, string failureReason)
    : BaseLaunchResultEvent("BehaviourLaunchFailedKnownPlayer", timeElapsedSec, failureReason);

public sealed class UnknownPlayerLaunchFailedEvent(int timeElapsedSec, string failureReason)
    : BaseLaunchResultEvent("BehaviourLaunchFailedUnknownPlayer", timeElapsedSec, failureReason);

/// <summary>
/// Has the same layout as a failed launch, so only the key tells the two apart.
/// </summary>
public sealed class OnDisconnectEvent(int timeElapsedSec, string failureReason, bool knownPlayer)
    : BaseLaunchResultEvent("BehaviourDisconnect", timeElapsedSec, failureReason, knownPlayer);

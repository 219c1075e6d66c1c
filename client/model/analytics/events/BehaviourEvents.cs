/*
 * Defines events about the player's sessions, tutorial, connection and test group. They only hand
 * their values to a base class, whose Send delivers them to the external services by name and to
 * our backend by position. Where Key is not overridden, the type name is the key, so renaming such
 * a class changes what is reported.
 */
namespace Brassfold.Cinderlot.Model.Analytics;

public sealed class BehaviourBundleID(string bundleID) : TextAnalyticsEvent("BundleID", bundleID);

public sealed class BehaviourDefeatTracker(string? monsterSquad) : TextAnalyticsEvent("MonsterSquad", monsterSquad);

public sealed class BehaviourJavaCrash(string message) : TextAnalyticsEvent("Message", message);

/// <summary>Reports how long the game took to load. The event contains milliseconds, the parameter is in seconds.</summary>
/// <remarks>Part of the public API. The game itself does not use it.</remarks>
public sealed class BehaviourLoadingEnd(float loadingTime)
    : BaseAnalyticsEvent([("LoadingTime", loadingTime * 1000)], numbers: [(int)(loadingTime * 1000)]);

public sealed class BehaviourNotificationLogin(string notificationKey) : TextAnalyticsEvent("notificationKey", notificationKey);

public sealed class BehaviourPromoCodeAccepted(string promocode) : TextAnalyticsEvent("Key", promocode);

public sealed class BehaviourRestTime(int restAmount) : NumberAnalyticsEvent("RestAmount", restAmount);

public sealed class PlayerComeback : ParameterlessAnalyticsEvent;

public sealed class PingStatistics(string region, int latency) : TextAndNumberAnalyticsEvent("Region", region, "Latency", latency);

/// <summary>
/// The named value stays a DateTime until an adapter converts it, but the backend's list takes only
/// texts, so the date is formatted here.
/// </summary>
public sealed class NewPlayerDate(DateTime date) : BaseAnalyticsEvent([("Date", date)], [$"{date}"]);

public sealed class AbTesting(string group, string track)
    : BaseAnalyticsEvent([("TestingGroupId", group), ("TestingTrack", track)], [group, track])
{
    /// <summary>
    /// Replaces the type name as the key, so the key does not follow a renaming of the class.
    /// </summary>
    public override string Key => "SetPlayerTestingGroupId";
}

public sealed class TutorialStageComplete(string tutorialStage, int timeSincePreviousStage)
    : TextAndNumberAnalyticsEvent("TutorialStage", tutorialStage, "TimeSincePreviousStage", timeSincePreviousStage)
{
    public override string Key => "TutorialStageFinished";
}

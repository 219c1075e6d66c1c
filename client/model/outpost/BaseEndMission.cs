namespace Brassfold.Cinderlot.Model.Avanpost;

/// <summary>
/// A request to end a mission. If <paramref name="CompleteAndTake"/> is false, only the timer ends, and the player collects the rewards
/// later.
/// </summary>
public abstract record BaseEndMission(IActiveMissionModel Mission, bool CompleteAndTake);

/// <summary>Ends a mission that is over, or whose remaining time is below the limit for free completion.</summary>
public sealed record CompleteMissionFree(IActiveMissionModel Mission, bool CompleteAndTake) : BaseEndMission(Mission, CompleteAndTake);

/// <summary>Ends a mission and pays gems for the remaining time.</summary>
public sealed record CompleteMissionWithPrice(IActiveMissionModel Mission, bool CompleteAndTake, int Price)
    : BaseEndMission(Mission, CompleteAndTake);

/// <summary>Ends a mission for which the player has watched a video.</summary>
public sealed record CompleteMissionWithAd(IActiveMissionModel Mission, bool CompleteAndTake) : BaseEndMission(Mission, CompleteAndTake);

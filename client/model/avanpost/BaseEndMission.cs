namespace Brassfold.Cinderlot.Model.Avanpost;

/// <summary>An order to end a mission. Without <paramref name="CompleteAndTake"/> only its timer ends, and its rewards wait.</summary>
public abstract record BaseEndMission(IActiveMissionModel Mission, bool CompleteAndTake);

/// <summary>For a mission that is over, or nearly.</summary>
public sealed record CompleteMissionFree(IActiveMissionModel Mission, bool CompleteAndTake) : BaseEndMission(Mission, CompleteAndTake);

/// <summary>Pays hard currency for the time that is left.</summary>
public sealed record CompleteMissionWithPrice(IActiveMissionModel Mission, bool CompleteAndTake, int Price)
    : BaseEndMission(Mission, CompleteAndTake);

/// <summary>A video has been watched for the time that is left.</summary>
public sealed record CompleteMissionWithAd(IActiveMissionModel Mission, bool CompleteAndTake) : BaseEndMission(Mission, CompleteAndTake);

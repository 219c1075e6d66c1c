namespace Brassfold.Cinderlot.Model.Analytics;

public interface IVantorelleEventHandler
{
    /// <summary>Counts a watched video, just before the client requests its reward.</summary>
    void IncrementAdWatchCounter();

    /// <summary>Reports the milestones that an update of the quests has reached.</summary>
    /// <param name="hasStageExact">
    /// Takes a quest ID and a stage, and returns whether the quest is at exactly this stage in the update.
    /// </param>
    void UpdateQuests(Func<int, int, bool> hasStageExact);

    void UpdateLocations(IEnumerable<string> newLocationKeys);
}

public interface IVantorelleEventHandlerInternal : IVantorelleEventHandler
{
    void SetAdWatchCounter(int counter);
}

/// <summary>Reports the quests, locations and numbers of watched videos that one of our partners uses as milestones.</summary>
public sealed class VantorelleEventHandler : IVantorelleEventHandlerInternal
{
    private static readonly (int Quest, int Stage, string Key)[] QuestMilestones =
    [
        (1691, 190, "VantorelleBuildingsUnlockAll"),
        (821, 240, "VantorelleActivation1"),
        (821, 350, "VantorelleActivation2"),
        (1890, 20, "VantorelleActivation3"),
    ];

    private static readonly Dictionary<string, string> LocationMilestones = new()
    {
        ["location_greatplains"] = "VantorelleLocationUnlockBigPlato",
        ["location_craterlake"] = "VantorelleLocationUnlockCraterLake",
        ["location_iron_wood"] = "VantorelleLocationUnlockIronWood",
        ["location_zapchurch"] = "VantorelleLocationUnlockPoisonMountain",
        ["location_militarybase_1"] = "VantorelleLocationUnlockZone66",
    };

    private int videosWatched;

    public void SetAdWatchCounter(int counter) => videosWatched = counter;

    public void IncrementAdWatchCounter()
    {
        if (++videosWatched is 5 or 10 or 15) OxmireAnalytics.Report(() => new Milestone($"VantorelleRV{videosWatched}"));
    }

    public void UpdateQuests(Func<int, int, bool> hasStageExact) => OxmireAnalytics.Report(() =>
        QuestMilestones.Where(milestone => hasStageExact(milestone.Quest, milestone.Stage))
            .Select(milestone => new Milestone(milestone.Key)));

    public void UpdateLocations(IEnumerable<string> newLocationKeys) => OxmireAnalytics.Report(() =>
        newLocationKeys.Where(LocationMilestones.ContainsKey).Select(location => new Milestone(LocationMilestones[location])));

    private sealed class Milestone(string key) : ParameterlessAnalyticsEvent
    {
        public override string Key => key;
    }
}

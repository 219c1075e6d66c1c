using Brassfold.Cinderlot.Model.Analytics;
using Brassfold.Cinderlot.Model.Reward;

namespace Brassfold.Cinderlot.Model.Avanpost;

// This part counts the player's fame and his reputation with each faction. The server sends the totals only at login. Client and server
// both add the points of a mission when the player collects its reward.
public sealed partial class AvanpostModel
{
    private readonly ModelItemList<FactionInfo> factions = [];
    private readonly ModelItem<int> missionsLimitMax = new(0);
    private FameLevelStuff[] fameLevelStuff = [];

    public LevelContainerWithBonuses FameLevel { get; } = new();

    public IReadOnlyModelItemList<IFactionInfo> Factions => factions;

    public IReadOnlyModelItem<int> MissionsLimitMax => missionsLimitMax;

    public void SetFame(int level, int currentPoints, IReadOnlyCollection<FameLevelStuff> fameStuff, float fameBonusMod)
    {
        fameLevelStuff = [.. fameStuff];
        FameLevel.Init(new LevelsStuff(fameLevelStuff), fameLevelStuff.Max(row => row.Level), fameBonusMod);
        FameLevel.Set(level, currentPoints);
        UpdateDailyMissionsCount();
    }

    public void SetFactionsRelationship(List<FactionInfo> factions)
    {
        this.factions.Set(factions);
        UpdateFactionsVisible();
    }

    public void ApplyRewards(IEnumerable<int> indexes)
    {
        foreach (ActiveMissionModel mission in indexes.Select(FindActive).OfType<ActiveMissionModel>())
        {
            activeMissions.Remove(mission);
            rewards.AddRewardToQueue(new RewardArgs(RewardSourceEnum.Avanpost)
            {
                FameLevelReached = AddFame(mission.FameReward),
                FactionLevelReached = AddReputation(mission.Faction, mission.FactionReward),
                Fame = mission.FameReward,
                Faction = new Pair<string, int>(mission.Faction, mission.FactionReward),
                Items = [.. mission.Items],
                Currency = [.. mission.CurrencyRewards],
            });
        }

        UpdateCompleteAllPrice?.Invoke();
        gate.TryOpen();
    }

    /// <summary>Adds fame points, and updates how many missions the player can start per day.</summary>
    /// <returns>The highest level that the player has reached with these points, or 0 if he has reached no new level.</returns>
    private int AddFame(int points)
    {
        FameLevel.AddPoints(points, out List<int> reached);
        UpdateDailyMissionsCount();
        OxmireAnalytics.Report(() => reached.Select(level => new ProgressFameLevelUp(level)));
        return reached.LastOrDefault();
    }

    /// <summary>Adds reputation points with a faction.</summary>
    /// <returns>The highest level that the player has reached with these points, or 0 if he has reached no new level.</returns>
    private int AddReputation(string factionKey, int points)
    {
        if (factions.FirstOrDefault(known => known.Key == factionKey) is not { } faction)
        {
            Log.Warning($"A mission rewards reputation with the unknown faction \"{factionKey}\"");
            return 0;
        }

        faction.FactionLevel.AddPoints(points, out List<int> reached);
        UpdateFactionsVisible();
        OxmireAnalytics.Report(() => reached.Select(level => new ProgressFameLevelUp(factionKey, level)));
        return reached.LastOrDefault();
    }

    private void UpdateDailyMissionsCount() =>
        missionsLimitMax.Set(fameLevelStuff.First(row => row.Level == FameLevel.Level).DailyMissionCount);

    private void UpdateFactionsVisible()
    {
        foreach (FactionInfo faction in factions)
            if (faction.FactionLevel is { Level: > 1 } or { Points: > 0 } || PlayerPrefsWrapper.GetFactionVisible(faction.Key))
                faction.UpdateVisible(true);
    }
}

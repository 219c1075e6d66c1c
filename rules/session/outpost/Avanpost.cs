namespace Brassfold.Cinderlot.Lib.Model;

/// <summary>Manages the missions of the outpost, and the player's fame and relationships there.</summary>
public sealed class Avanpost
{
    /// <summary>The time in ticks after which the number of accepted missions is reset: one UTC day.</summary>
    public const long DailyTimerInterval = TimeSpan.TicksPerDay;

    private readonly IStuff stuff;
    private readonly TimeProvider clock;

    /// <summary>Creates the outpost of a new player, still without missions. Saved data can then replace its state.</summary>
    public Avanpost(IStuff stuff, TimeProvider clock)
    {
        this.stuff = stuff;
        this.clock = clock;
        Table<JobsFameLevels> fameLevels = stuff.Get<JobsFameLevels>();
        FameLevel = new LevelContainer(new LevelsStuff(fameLevels), fameLevels.Max(row => row.Level));
        Factions = [.. stuff.Get<JobsFactions>().Select(row => CreateFaction(row.FactionKey))];
        DeliveryTimer = new TimerInterval(clock, TimeSpan.FromMinutes(stuff.GlobalVariables.Missions.FreeRestockTimer));
    }

    public LevelContainer FameLevel { get; }

    public List<Faction> Factions { get; }

    /// <summary>The missions on the notice board.</summary>
    public ReservationList<AvailableMission> AvailableMissions { get; } = new();

    public List<ActiveMission> ActiveMissions { get; } = [];

    /// <summary>The timer that ends when the player gets the next free set of missions.</summary>
    public TimerInterval DeliveryTimer { get; }

    /// <summary>The number of sets of missions that the player has bought since the last free one.</summary>
    public int ForceRefreshCounter { get; set; }

    public int MissionsSlotsPurchased { get; set; }

    /// <summary>The number of missions accepted on the day <see cref="LastMissionsLimitRefresh"/>.</summary>
    public int MissionsCounter { get; set; }

    /// <summary>The day of the last reset of <see cref="MissionsCounter"/>, as the number of days since 0001-01-01 in UTC.</summary>
    public long LastMissionsLimitRefresh { get; set; }

    /// <summary>The number of missions per day that the player's fame allows.</summary>
    public int GetDailyMissionsAmount => stuff.Get<JobsFameLevels>().Row(FameLevel.Level).DailyMissionsAmount;

    public Price.Price RefreshPrice => stuff.GetServiceStuffPrice(ForceRefreshCounter + 1, ServiceTypeEnum.jobpaidrestock);

    public Price.Price SlotPrice => stuff.GetServiceStuffPrice(MissionsSlotsPurchased + 1, ServiceTypeEnum.jobslotopen);

    public Faction? FindFaction(string key) => Factions.Find(faction => faction.Key == key);

    /// <summary>Returns the faction with this key. If it was removed from the tables, it is added with the first level.</summary>
    public Faction GetOrAddFaction(string key)
    {
        if (FindFaction(key) is { } known) return known;

        Factions.Add(CreateFaction(key));
        return Factions[^1];
    }

    public ActiveMission GetActiveMission(int carIndex) =>
        ActiveMissions.Find(mission => mission.CarIndex == carIndex) ?? throw new InvalidOperationException("wrong car index for mission");

    /// <summary>Shows a free set of missions. Even after a long absence, the player gets only one.</summary>
    public void ReplaceMissions(IEnumerable<AvailableMission> missions)
    {
        AvailableMissions.Set(missions);
        DeliveryTimer.Shift();
        ForceRefreshCounter = 0;
    }

    /// <summary>Resets the number of accepted missions on a new day. Nothing is reset if the clock is set back over midnight.</summary>
    /// <param name="ahead">How long before midnight the new day may already begin.</param>
    public void UpdateMissionsCounter(TimeSpan ahead = default)
    {
        long today = (clock.UtcNow() + ahead).Ticks / DailyTimerInterval;
        if (today > LastMissionsLimitRefresh)
        {
            MissionsCounter = 0;
            LastMissionsLimitRefresh = today;
        }
    }

    /// <summary>Returns the mission that the player has reserved. Throws an exception if this crew cannot start it today.</summary>
    public AvailableMission GetAcceptableMission(IReadOnlyCollection<Hero> crew)
    {
        AvailableMission mission = AvailableMissions.ReservedObject ?? throw new InvalidOperationException("No mission is reserved");
        if (mission.IsLocked) throw new InvalidOperationException($"The slot of mission {mission.Id} is locked");
        mission.CheckCrew(crew);

        UpdateMissionsCounter();

        // A player at the daily limit waits until midnight. His clock may be slightly ahead, so the new day may begin earlier for him.
        if (MissionsCounter >= GetDailyMissionsAmount) UpdateMissionsCounter(TimerInterval.ClientTolerance);
        if (MissionsCounter >= GetDailyMissionsAmount) throw new InvalidOperationException("You already reached max daily missions limit");
        return mission;
    }

    /// <summary>Removes a mission from the notice board and starts it.</summary>
    public ActiveMission Start(AvailableMission mission, IEnumerable<Hero> crew, int carIndex)
    {
        var active = new ActiveMission(
            mission.Key, mission.Faction, completeTime: clock.UtcNow().AddSeconds(mission.DurationSeconds).Ticks, carIndex,
            items: mission.GetItemsFor(crew.Select(hero => hero.Role)), mission.FameReward, mission.FactionReward, mission.CurrencyRewards);

        MissionsCounter++;
        AvailableMissions.Remove(mission);
        ActiveMissions.Add(active);
        return active;
    }

    /// <summary>Ends a mission, and adds the fame and the faction points that it pays.</summary>
    public void Finish(ActiveMission mission)
    {
        ActiveMissions.Remove(mission);
        FameLevel.AddPoints(mission.FameReward);
        GetOrAddFaction(mission.Faction).RelationShipLevel.AddPoints(mission.FactionReward);
    }

    private Faction CreateFaction(string key)
    {
        Table<JobsFactionLevelReq> levels = stuff.Get<JobsFactionLevelReq>();
        return new Faction(key, new LevelsStuff(levels), levels.Max(row => row.Level));
    }
}

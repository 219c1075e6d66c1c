namespace Brassfold.Cinderlot.Lib.Model;

/// <summary>The outpost: its board of missions, the missions under way, and the standing that they have earned.</summary>
public sealed class Avanpost
{
    /// <summary>The ticks after which the count of accepted missions starts again: a UTC day.</summary>
    public const long DailyTimerInterval = TimeSpan.TicksPerDay;

    private readonly IStuff stuff;
    private readonly TimeProvider clock;

    /// <summary>The outpost of a new player, whose board is still to be filled. A save is laid over this.</summary>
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

    /// <summary>The board.</summary>
    public ReservationList<AvailableMission> AvailableMissions { get; } = new();

    public List<ActiveMission> ActiveMissions { get; } = [];

    /// <summary>Runs until the next free board.</summary>
    public TimerInterval DeliveryTimer { get; }

    /// <summary>The boards bought since the last free one.</summary>
    public int ForceRefreshCounter { get; set; }

    public int MissionsSlotsPurchased { get; set; }

    /// <summary>The missions accepted on the day <see cref="LastMissionsLimitRefresh"/>.</summary>
    public int MissionsCounter { get; set; }

    /// <summary>The number of a UTC day.</summary>
    public long LastMissionsLimitRefresh { get; set; }

    /// <summary>How many missions the player's fame allows in a day.</summary>
    public int GetDailyMissionsAmount => stuff.Get<JobsFameLevels>().Row(FameLevel.Level).DailyMissionsAmount;

    public Price.Price RefreshPrice => stuff.GetServiceStuffPrice(ForceRefreshCounter + 1, ServiceTypeEnum.jobpaidrestock);

    public Price.Price SlotPrice => stuff.GetServiceStuffPrice(MissionsSlotsPurchased + 1, ServiceTypeEnum.jobslotopen);

    public Faction? FindFaction(string key) => Factions.Find(faction => faction.Key == key);

    /// <summary>The faction with this key; one that the player has not met is added at the first level.</summary>
    public Faction GetOrAddFaction(string key)
    {
        if (FindFaction(key) is { } known) return known;

        Factions.Add(CreateFaction(key));
        return Factions[^1];
    }

    public ActiveMission GetActiveMission(int carIndex) =>
        ActiveMissions.Find(mission => mission.CarIndex == carIndex) ?? throw new InvalidOperationException("wrong car index for mission");

    /// <summary>Puts up the free board: one, however long the player was away.</summary>
    public void Restock(IEnumerable<AvailableMission> missions)
    {
        AvailableMissions.Set(missions);
        DeliveryTimer.Shift();
        ForceRefreshCounter = 0;
    }

    /// <summary>Starts a new count on a new day. A clock that is set back over midnight does not make one.</summary>
    /// <param name="ahead">How much earlier the day may begin.</param>
    public void UpdateMissionsCounter(TimeSpan ahead = default)
    {
        long today = (clock.UtcNow() + ahead).Ticks / DailyTimerInterval;
        if (today > LastMissionsLimitRefresh)
        {
            MissionsCounter = 0;
            LastMissionsLimitRefresh = today;
        }
    }

    /// <summary>The reserved mission, if this crew may set out on it today.</summary>
    public AvailableMission GetAcceptableMission(IReadOnlyCollection<Hero> crew)
    {
        AvailableMission mission = AvailableMissions.ReservedObject ?? throw new InvalidOperationException("No mission is reserved");
        if (mission.IsLocked) throw new InvalidOperationException($"The slot of mission {mission.Id} is locked");
        mission.CheckCrew(crew);

        UpdateMissionsCounter();

        // Who has used up a day waits for the next, which his own clock may begin a little earlier.
        if (MissionsCounter >= GetDailyMissionsAmount) UpdateMissionsCounter(TimerInterval.ClientTolerance);
        if (MissionsCounter >= GetDailyMissionsAmount) throw new InvalidOperationException("You already reached max daily missions limit");
        return mission;
    }

    /// <summary>Takes a mission off the board and starts its time.</summary>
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

    /// <summary>Closes a mission and credits the standing that it has earned.</summary>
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

namespace Cinderlot.Crowd;

// A visit to town. The player does everything that is currently possible, then starts an expedition or a mission, or waits.
internal sealed partial class Player
{
    private const string Fuel = nameof(ResourceEnum.Fuel);

    // This is longer than a night, after which all heroes are healed and all cars have returned.
    private static readonly TimeSpan LongestWait = TimeSpan.FromHours(36);

    // The main heroes are needed for expeditions, so they only go on short missions.
    private static readonly TimeSpan LongestJob = TimeSpan.FromMinutes(10);

    private DateTime idleSince = backend.Now;

    // The items that the player could not afford during this visit and during the previous one.
    private HashSet<string> lacking = [];
    private HashSet<string> lackedBefore = [];

    private int FreeCar => me.Cars.ToList().FindIndex(car => car.CarState == (int)CarState.Free);

    private async Task VisitTownAsync()
    {
        await UnloadAsync();
        await CallAsync(nameof(Calls.SetQuestDowntownEntry));
        (BuildingType Place, Func<Task> Chore)[] chores =
        [
            (BuildingType.Hospital, FetchHealedAsync), (BuildingType.Manor, RunManorAsync), (BuildingType.Bar, RecruitAsync),
            (BuildingType.Bar, TrainAsync), (BuildingType.Workshop, CraftAsync), (BuildingType.Warehouse, DressAsync),
            (BuildingType.Warehouse, ReforgeAsync), (BuildingType.Warehouse, SalvageAsync), (BuildingType.Shop, ShopAsync),
            (BuildingType.Avanpost, AskForErrandsAsync), (BuildingType.Manor, BuildAsync), (BuildingType.Arena, SpendTokensAsync),
            (BuildingType.Arena, EnterArenaAsync), (BuildingType.Warehouse, FeedTalismansAsync),
        ];
        foreach ((BuildingType place, Func<Task> chore) in chores)
        {
            await TalkAsync();
            if (me.IsOpen(place)) await chore();
        }

        await BlunderAsync();
        await CallAsync(nameof(Calls.SetQuestDowntownEntry));
        await TalkAsync();
        if (played >= sittingEnds) return;

        LocationResponse? trip = ChooseTrip();
        diary.NoteVisit(me, lacking);
        (lackedBefore, lacking) = (lacking, []);
        if (trip is null && !await TakeJobAsync())
        {
            await WaitAsync();
            return;
        }

        idleSince = backend.Now;
        if (trip is not null) await SetOutAsync(trip, FreeCar);
    }

    private Task WaitAsync()
    {
        string want = FreeCar < 0 ? "his car" : VeteransAtHome.Count() < 4 ? "the hospital" : "fuel";
        diary.Note($"waits a minute for {want}");
        if (backend.Now - idleSince > LongestWait) report.Fault($"A player is stuck: he has nothing to do but wait for {want}");
        return SpendAsync(seconds: 60);
    }

    /// <summary>
    /// Chooses the location of a quest, or the hardest location in which the player can defeat marked monsters. If there is neither,
    /// chooses the last unlocked location.
    /// </summary>
    private LocationResponse? ChooseTrip()
    {
        if (!me.IsOpen(BuildingType.Expedition) || FreeCar < 0 || VeteransAtHome.Count() < 4) return null;

        // With only one car, the player accepts a mission only if no expedition is possible, or if the story requires a stamp.
        if (me.Held(Stamp) == 0 && random.Next(2) == 0 && FindJob() is not null) return null;

        LocationResponse[] open = [.. me.Data.LocationsResponse.Where(place => !IsTooHard(place.Key))];
        IEnumerable<LocationResponse> errands =
            from quest in me.Quests.Values
            join place in open on quest.Log?.Location equals place.Key
            where quest.State == (int)QuestStateEnum.Active
            orderby random.Next()
            select place;
        LocationResponse? hunt = open.LastOrDefault(place => powerForSkulls.ContainsKey(place.Key) && IsUpToSkulls(place.Key));
        LocationResponse? trip = (hunt is null || random.Next(2) == 0 ? errands.FirstOrDefault() : null) ?? hunt
            ?? open.LastOrDefault(place => place.TravelCost > 0)
            ?? me.Data.LocationsResponse.FirstOrDefault(place => place.TravelCost > 0);

        int fuelWanted = me.IsOpen(BuildingType.Manor) && !isClumsy
            ? me.CarStat(CarStatsEnum.Fuel) * 3 / 4
            : trip?.TravelCost + trip?.MovementCost ?? 0;
        if (me.Held(Fuel) >= fuelWanted) return trip;
        lacking.Add(Fuel);
        return null;
    }

    private async Task UnloadAsync()
    {
        foreach ((int index, CarResponse car) in me.Cars.Index().ToArray())
        {
            if ((CarState)car.CarState is CarState.Free or CarState.OnMission || car.ReturningTime > backend.Now.Ticks) continue;
            await MakeRoomAsync(car.Trunk.Where(Picture.IsGeneral).Sum(Picture.UnitsOf));
            if (!me.HasRoomFor(car.Trunk))
            {
                diary.Note("dumps a trunk for want of room");
                var loss = new Terms(Price: null, [.. car.Trunk.Select(item => (item.Key, -1.0 * Picture.UnitsOf(item)))]);
                await CallAsync(nameof(Calls.DumpLoot), index, loss);
                car.Trunk.Clear();
            }

            await CallAsync(nameof(Calls.UnloadCar), index);
            await CallAsync(nameof(Calls.GetDailyQuestsRewards), (int)DailyGroupEnum.daily);
        }

        foreach (ActiveMissionResponse job in me.Data.Avanpost.ActiveMissions.ToArray())
        {
            if (job.CompleteTime <= backend.Now.Ticks && me.HasRoomFor(job.Items))
                await CallAsync(
                    nameof(Calls.CompleteMissions), new CompleteMissionRequest(new BaseEndMissionRequest(0, job.ReservedCar, true, 0)));
        }
    }

    private async Task FetchHealedAsync()
    {
        ulong[] patients = [.. me.Data.Hospital.Heroes.Select(patient => patient.Hero.Id)];
        if (patients.Length > 0) await CallAsync(nameof(Calls.ReturnHero), new CheckForHealedMessage(patients));
    }

    private async Task RunManorAsync()
    {
        await CallAsync(nameof(Calls.ManorTimerTick));
        bool Lacks(ManorBuildingInfoResponse store) => lackedBefore.Contains(Picture.NameOf(store));

        // Workers whose storage is full move to buildings with missing resources.
        while (me.Stores.FirstOrDefault(store => store.Workers > 0 && me.IsFull(Picture.NameOf(store)) && !Lacks(store)) is { } idle
            && me.Stores.Any(store => store.Workers < store.MaxWorkers && Lacks(store)))
        {
            await CallAsync(nameof(Calls.RemoveWorkerFromBuilding), new ChangeWorkersCountData(1, idle.BuildingType));
            idle.Workers--;
            await AddWorkerAsync(me.Stores.Where(store => store.Workers < store.MaxWorkers && Lacks(store)).MinBy(store => store.Workers)!);
        }

        while (me.Stores.Sum(store => store.Workers) < me.Data.ManorData.CurrentLevelWorkersCount
            && me.Stores.Where(store => store.Workers < store.MaxWorkers && store.BuildingType != (int)ResourceEnum.ArenaInterst)
                .MinBy(store => store.Workers - (Picture.NameOf(store) == Fuel ? 1.5 : 0)) is { } understaffed)
        {
            await AddWorkerAsync(understaffed);
        }
    }

    private async Task AddWorkerAsync(ManorBuildingInfoResponse store)
    {
        await CallAsync(nameof(Calls.AddWorkerIntoBuilding), new ChangeWorkersCountData(1, store.BuildingType));
        store.Workers++;
    }

    private async Task AskForErrandsAsync()
    {
        Quest? errand = me.Quests.Values.IntersectBy(me.Data.NPCQuest.Select(offer => offer.QuestId), quest => quest.ID)
            .Where(quest => (QuestStateEnum)quest.State is QuestStateEnum.Available or QuestStateEnum.Active)
            .MinBy(_ => random.Next());
        if (errand is not null) await CallAsync(nameof(Calls.SetPlayerQuestActivated), errand.ID);
    }

    private async Task EnterArenaAsync()
    {
        await CallAsync(nameof(Calls.UpdatePvPEnergy));
        HeroResponse[] squad = [.. VeteransAtHome];
        PriceMessage ticket = me.Data.Arena.EntryPrice;
        if (squad.Length < 4 || !Affords(ticket)) return;

        var bout = await CallAsync<StartPvpResponse>(nameof(Calls.StartPvp), bot.PvpRequest(squad));
        me.Pay(ticket);
        await FightAsync(bout.BattleInitData);
    }

    /// <summary>Returns the shortest mission for which the player has enough heroes, if possible with the required roles.</summary>
    private (AvailableMissionResponse Job, List<HeroResponse> Crew)? FindJob()
    {
        AvanpostStartDataResponse post = me.Data.Avanpost;
        int allowed = post.FameLevelsStuff.First(fame => fame.Level == post.FameResponse.Level).DailyMissionsAmount;
        if (!me.IsOpen(BuildingType.Missions) || FreeCar < 0 || post.MissionsCounter >= allowed) return null;

        foreach (var job in post.RefreshMissionsResponse.AvailableMissions.Where(job => !job.IsLocked).OrderBy(job => job.DurationSeconds))
        {
            List<HeroResponse> crew = [];
            foreach (int role in job.RequireClasses)
                crew.AddRange(me.AtHome.Except(crew).OrderBy(hero => hero.Role != role).ThenByDescending(hero => hero.Level).Take(1));
            bool keepsVeteransAway = job.DurationSeconds > LongestJob.TotalSeconds && crew.Intersect(Veterans).Any();
            if (!keepsVeteransAway && bot.PowerOf(crew) >= job.RequirePower) return (job, crew);
        }

        return null;
    }

    private async Task<bool> TakeJobAsync()
    {
        if (FindJob() is not var (job, crew)) return false;

        await CallAsync(nameof(Calls.ReserveMission), job.Id);
        await CallAsync(nameof(Calls.AcceptMission), new AcceptMissionRequest(crew.Select(hero => hero.Id)));
        me.Data.Avanpost.RefreshMissionsResponse.AvailableMissions.Remove(job);
        diary.Note("takes a job");
        return true;
    }
}

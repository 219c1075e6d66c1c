namespace Cinderlot.Crowd;

// This part plays a visit to town. The player does everything that is currently possible, then starts an expedition or a mission, or waits.
internal sealed partial class Player
{
    private const string Fuel = nameof(ResourceEnum.Fuel);

    // A player who has waited longer than this is stuck, which is an error. The time is longer than a night, after which all heroes are
    // healed and all cars have returned.
    private static readonly TimeSpan LongestWait = TimeSpan.FromHours(36);

    // The main heroes are needed for expeditions, so they only go on short missions.
    private static readonly TimeSpan LongestMission = TimeSpan.FromMinutes(10);

    private DateTime idleSince = backend.Now;

    // The currencies, resources and items that the player lacked during the current visit.
    private HashSet<string> lacking = [];

    // The currencies, resources and items that the player lacked during the previous visit.
    private HashSet<string> lackedBefore = [];

    private int FreeCar => state.Cars.ToList().FindIndex(car => car.CarState == (int)CarState.Free);

    private async Task VisitTownAsync()
    {
        await UnloadAsync();
        await CallAsync(nameof(Calls.SetQuestDowntownEntry));
        (BuildingType Place, Func<Task> Chore)[] chores =
        [
            (BuildingType.Hospital, DischargeHeroesAsync), (BuildingType.Manor, RunManorAsync), (BuildingType.Bar, RecruitAsync),
            (BuildingType.Bar, TrainAsync), (BuildingType.Workshop, CraftAsync), (BuildingType.Warehouse, EquipHeroesAsync),
            (BuildingType.Warehouse, ReforgeAsync), (BuildingType.Warehouse, SalvageAsync), (BuildingType.Shop, ShopAsync),
            (BuildingType.Avanpost, StartOfferedQuestsAsync), (BuildingType.Manor, BuildAsync), (BuildingType.Arena, SpendTokensAsync),
            (BuildingType.Arena, EnterArenaAsync), (BuildingType.Warehouse, UpgradeTalismansAsync),
        ];
        foreach ((BuildingType place, Func<Task> chore) in chores)
        {
            await AnswerDialoguesAsync();
            if (state.IsOpen(place)) await chore();
        }

        await MakeMistakeAsync();
        await CallAsync(nameof(Calls.SetQuestDowntownEntry));
        await AnswerDialoguesAsync();
        if (played >= visitEnds) return;

        LocationResponse? trip = ChooseTrip();
        diary.NoteVisit(state, lacking);
        (lackedBefore, lacking) = (lacking, []);
        if (trip is null && !await StartMissionAsync())
        {
            await WaitAsync();
            return;
        }

        idleSince = backend.Now;
        if (trip is not null) await SetOutAsync(trip, FreeCar);
    }

    private Task WaitAsync()
    {
        string want = FreeCar < 0 ? "his car" : MainHeroesInTavern.Count() < 4 ? "the hospital" : "fuel";
        diary.CountEvent($"waits a minute for {want}");
        if (backend.Now - idleSince > LongestWait) report.Fault($"A player is stuck: he has only waited for {want}");
        return SpendAsync(seconds: 60);
    }

    /// <summary>
    /// Chooses the location of a quest, or the last location for whose marked monsters the squad has the recommended power. If there is
    /// neither, chooses the last unlocked location that is not too hard, or else the first one. Returns null if the player cannot set out
    /// or prefers a mission.
    /// </summary>
    private LocationResponse? ChooseTrip()
    {
        if (!state.IsOpen(BuildingType.Expedition) || FreeCar < 0 || MainHeroesInTavern.Count() < 4) return null;

        // If the player has no stamp, he chooses a mission instead of an expedition in half of all cases, because the story may require a
        // stamp.
        if (state.Held(Stamp) == 0 && random.Next(2) == 0 && FindMission() is not null) return null;

        LocationResponse[] open = [.. state.Data.LocationsResponse.Where(place => !IsTooHard(place.Key))];
        IEnumerable<LocationResponse> objectives =
            from quest in state.Quests.Values
            join place in open on quest.Log?.Location equals place.Key
            where quest.State == (int)QuestStateEnum.Active
            orderby random.Next()
            select place;
        LocationResponse? hunt =
            open.LastOrDefault(place => powerForMarkedMonsters.ContainsKey(place.Key) && CanFightMarkedMonsters(place.Key));
        LocationResponse? trip = (hunt is null || random.Next(2) == 0 ? objectives.FirstOrDefault() : null) ?? hunt
            ?? open.LastOrDefault(place => place.TravelCost > 0)
            ?? state.Data.LocationsResponse.FirstOrDefault(place => place.TravelCost > 0);

        int fuelWanted = state.IsOpen(BuildingType.Manor) && !makesMistakes
            ? state.CarStat(CarStatsEnum.Fuel) * 3 / 4
            : trip?.TravelCost + trip?.MovementCost ?? 0;
        if (state.Held(Fuel) >= fuelWanted) return trip;
        lacking.Add(Fuel);
        return null;
    }

    private async Task UnloadAsync()
    {
        foreach ((int index, CarResponse car) in state.Cars.Index().ToArray())
        {
            if ((CarState)car.CarState is CarState.Free or CarState.OnMission || car.ReturningTime > backend.Now.Ticks) continue;
            await MakeRoomAsync(car.Trunk.Where(PlayerState.IsGeneral).Sum(PlayerState.UnitsOf));
            if (!state.HasRoomFor(car.Trunk))
            {
                diary.CountEvent("deletes a car's load because the warehouse is full");
                var loss = new Terms(Price: null, [.. car.Trunk.Select(item => (item.Key, -1.0 * PlayerState.UnitsOf(item)))]);
                await CallAsync(nameof(Calls.DumpLoot), index, loss);
                car.Trunk.Clear();
            }

            await CallAsync(nameof(Calls.UnloadCar), index);
            await CallAsync(nameof(Calls.GetDailyQuestsRewards), (int)DailyGroupEnum.daily);
        }

        foreach (ActiveMissionResponse job in state.Data.Avanpost.ActiveMissions.ToArray())
        {
            if (job.CompleteTime <= backend.Now.Ticks && state.HasRoomFor(job.Items))
                await CallAsync(
                    nameof(Calls.CompleteMissions), new CompleteMissionRequest(new BaseEndMissionRequest(0, job.ReservedCar, true, 0)));
        }
    }

    private async Task DischargeHeroesAsync()
    {
        ulong[] patients = [.. state.Data.Hospital.Heroes.Select(patient => patient.Hero.Id)];
        if (patients.Length > 0) await CallAsync(nameof(Calls.ReturnHero), new CheckForHealedMessage(patients));
    }

    private async Task RunManorAsync()
    {
        await CallAsync(nameof(Calls.ManorTimerTick));
        bool Lacks(ManorBuildingInfoResponse store) => lackedBefore.Contains(PlayerState.NameOf(store));

        // Workers whose storage is full move to buildings with missing resources.
        while (state.Stores.Where(store => store.Workers > 0 && !Lacks(store))
                .FirstOrDefault(store => state.IsFull(PlayerState.NameOf(store))) is { } idle
            && state.Stores.Any(store => store.Workers < store.MaxWorkers && Lacks(store)))
        {
            await CallAsync(nameof(Calls.RemoveWorkerFromBuilding), new ChangeWorkersCountData(1, idle.BuildingType));
            idle.Workers--;
            await AddWorkerAsync(
                state.Stores.Where(store => store.Workers < store.MaxWorkers && Lacks(store)).MinBy(store => store.Workers)!);
        }

        while (state.Stores.Sum(store => store.Workers) < state.Data.ManorData.CurrentLevelWorkersCount
            && state.Stores.Where(store => store.Workers < store.MaxWorkers && store.BuildingType != (int)ResourceEnum.ArenaInterst)
                .MinBy(store => store.Workers - (PlayerState.NameOf(store) == Fuel ? 1.5 : 0)) is { } understaffed)
        {
            await AddWorkerAsync(understaffed);
        }
    }

    private async Task AddWorkerAsync(ManorBuildingInfoResponse store)
    {
        await CallAsync(nameof(Calls.AddWorkerIntoBuilding), new ChangeWorkersCountData(1, store.BuildingType));
        store.Workers++;
    }

    private async Task StartOfferedQuestsAsync()
    {
        Quest? offered = state.Quests.Values.IntersectBy(state.Data.NPCQuest.Select(offer => offer.QuestId), quest => quest.ID)
            .Where(quest => (QuestStateEnum)quest.State is QuestStateEnum.Available or QuestStateEnum.Active)
            .MinBy(_ => random.Next());
        if (offered is not null) await CallAsync(nameof(Calls.SetPlayerQuestActivated), offered.ID);
    }

    private async Task EnterArenaAsync()
    {
        await CallAsync(nameof(Calls.UpdatePvPEnergy));
        HeroResponse[] squad = [.. MainHeroesInTavern];
        PriceMessage ticket = state.Data.Arena.EntryPrice;
        if (squad.Length < 4 || !Affords(ticket)) return;

        var bout = await CallAsync<StartPvpResponse>(nameof(Calls.StartPvp), bot.PvpRequest(squad));
        state.Pay(ticket);
        await FightAsync(bout.BattleInitData);
    }

    /// <summary>
    /// Returns the shortest mission for which the available heroes have enough power. Chooses heroes with the required roles if possible.
    /// </summary>
    private (AvailableMissionResponse Job, List<HeroResponse> Crew)? FindMission()
    {
        AvanpostStartDataResponse post = state.Data.Avanpost;
        int allowed = post.FameLevelsStuff.First(fame => fame.Level == post.FameResponse.Level).DailyMissionsAmount;
        if (!state.IsOpen(BuildingType.Missions) || FreeCar < 0 || post.MissionsCounter >= allowed) return null;

        foreach (var job in post.RefreshMissionsResponse.AvailableMissions.Where(job => !job.IsLocked).OrderBy(job => job.DurationSeconds))
        {
            List<HeroResponse> crew = [];
            foreach (int role in job.RequireClasses)
                crew.AddRange(
                    state.HeroesInTavern.Except(crew).OrderBy(hero => hero.Role != role).ThenByDescending(hero => hero.Level).Take(1));
            bool keepsMainHeroesAway = job.DurationSeconds > LongestMission.TotalSeconds && crew.Intersect(MainHeroes).Any();
            if (!keepsMainHeroesAway && bot.PowerOf(crew) >= job.RequirePower) return (job, crew);
        }

        return null;
    }

    private async Task<bool> StartMissionAsync()
    {
        if (FindMission() is not var (job, crew)) return false;

        await CallAsync(nameof(Calls.ReserveMission), job.Id);
        await CallAsync(nameof(Calls.AcceptMission), new AcceptMissionRequest(crew.Select(hero => hero.Id)));
        state.Data.Avanpost.RefreshMissionsResponse.AvailableMissions.Remove(job);
        diary.CountEvent("accepts a mission");
        return true;
    }
}

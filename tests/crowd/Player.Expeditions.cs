using Brassfold.Cinderlot;
using Brassfold.Cinderlot.Lib;
using Brassfold.Cinderlot.Model.Shared;

namespace Cinderlot.Crowd;

// This part plays expeditions. TravelAsync executes only one step, because a dialogue or battle can begin after each step.
internal sealed partial class Player
{
    private const string Medkit = "questitem_medkit";
    private const decimal FitToFight = 0.6m;
    private const decimal HealthForMarkedMonsters = 0.9m;

    // The squad power that the player needs against the marked monsters of a location. It starts with the recommendation in the game.
    // After a defeat, it becomes slightly higher than the current power of the squad.
    private readonly Dictionary<string, decimal> powerForMarkedMonsters =
        new() { ["location_militarybase_3"] = 9800, ["location_militarybase_4"] = 10700 };

    // The player keeps this number of medkits for emergencies. If he has more, he also heals small injuries.
    private const int MedkitsKept = 3;

    private readonly HashSet<Int2> visitedChips = [];

    // After a defeat, the player avoids a location until his main heroes have reached this total level.
    private readonly Dictionary<string, int> strengthNeeded = [];
    private decimal health = 1;

    private async Task SetOutAsync(LocationResponse place, int carIndex)
    {
        visitedChips.Clear();
        health = 1;
        await CallAsync(nameof(Calls.GoOnMap), new GoOnMapRequest(place.Key, carIndex, MainHeroes.Select(hero => hero.Id)));
    }

    private async Task TravelAsync(MapInfoResponse map)
    {
        idleSince = backend.Now; // if he plays only a few minutes a day, an expedition can take longer than LongestWait
        var roads = new Roads(map, state.CarStat(CarStatsEnum.Engine));
        if (state.ActiveQuest is { InBattle: true } || roads.IsGuarded(map.PlayerPosition.ToCell()))
        {
            await CallAsync(state.ActiveQuest is null ? nameof(Calls.StartFight) : nameof(Calls.StartQuestFight));
            state.Data.BattleInitData = await CallAsync<BattleInitData>(
                nameof(Calls.StartMapBattle), bot.PowerOf(state.CarOnMap.ReservedHeroes));
        }
        else if (health < (state.Held(Medkit) > MedkitsKept ? 0.8m : FitToFight) && state.Held(Medkit) > 0)
        {
            await CallAsync(nameof(Calls.Recreate));
            health = Math.Min(1, health + 0.5m);
        }
        else if (map.FuelInCar < state.CarStat(CarStatsEnum.Fuel) / 4 && state.Items.Any(IsFuelSalvage))
        {
            await CallAsync(nameof(Calls.DistillFuelToComplete));
        }
        else if (ChooseGoal(map, roads) is { } goal)
        {
            QuestChipResponse? chip = map.Quests.FirstOrDefault(chip => chip.Position.ToCell() == goal);
            if (!await DriveAsync(map, roads, goal) || chip is null) return;
            visitedChips.Add(goal);
            await CallAsync(nameof(Calls.SetQuestInteractiveReached), new InteractiveReachedRequest(chip.Key, 0));
        }
        else if (roads.FuelTo(roads.Exit) > map.FuelInCar)
        {
            diary.CountEvent("pushes the car home");
            await CallAsync(nameof(Calls.PushCarToDowntown), new PathData(roads.PathTo(roads.Exit).Select(cell => cell.ToMessage())));
        }
        else if (await DriveAsync(map, roads, roads.Exit))
        {
            diary.CountEvent("drives home");
            await CallAsync(nameof(Calls.Recall));
        }
    }

    private static bool IsFuelSalvage(Item item) => FuelSalvage.Keys.Contains(item.Key);

    /// <summary>
    /// Returns the nearest quest objective. If there is none, returns the nearest monster, and prefers marked monsters that the squad can
    /// fight. After a drive to such a monster, the fuel must also be sufficient for the return, unless the player makes mistakes. Returns
    /// null if the player should drive home.
    /// </summary>
    private Int2? ChooseGoal(MapInfoResponse map, Roads roads)
    {
        bool isTutorial = !state.IsOpen(BuildingType.Hospital);
        if (!isTutorial && (health < FitToFight || state.CarOnMap.ReservedHeroes.Count < 4)) return null;

        IEnumerable<Int2> objectives = map.Quests.Select(chip => chip.Position.ToCell()).Except(visitedChips)
            .Concat(map.Monsters.Where(monster => monster.SpawnerID != 0).Select(monster => monster.Position.ToCell()))
            .Where(cell => roads.FuelTo(cell) <= map.FuelInCar && !IsTooHard(map.Key));

        bool fightsMarkedMonsters = health > HealthForMarkedMonsters && CanFightMarkedMonsters(map.Key);
        IEnumerable<Int2> monsters =
            from monster in map.Monsters
            let cell = monster.Position.ToCell()
            where monster.SpawnerID == 0 && (fightsMarkedMonsters || !Roads.IsMarked(monster))
                && roads.FuelTo(cell) + (makesMistakes ? 0 : roads.FuelHomeFrom(cell)) <= map.FuelInCar
            orderby Roads.IsMarked(monster) descending, roads.FuelTo(cell)
            select cell;
        return objectives.OrderBy(roads.FuelTo).Concat(monsters).Cast<Int2?>().FirstOrDefault();
    }

    /// <summary>
    /// Whether the squad can attack the marked monsters of a location. If the game recommends no power for them, the player must first
    /// unlock two later locations.
    /// </summary>
    private bool CanFightMarkedMonsters(string location) => powerForMarkedMonsters.TryGetValue(location, out decimal power)
        ? Power >= power
        : state.Data.LocationsResponse.SkipLast(2).Any(place => place.Key == location);

    private bool IsTooHard(string location) => Strength < strengthNeeded.GetValueOrDefault(location);

    /// <summary>Drives to a cell. Returns false if a monster stops the car on the way or at this cell.</summary>
    private async Task<bool> DriveAsync(MapInfoResponse map, Roads roads, Int2 goal)
    {
        List<Int2> path = roads.PathTo(goal);
        if (path.Count == 0) return true;

        int guarded = path.FindIndex(roads.IsGuarded);
        int steps = guarded < 0 ? path.Count : guarded + 1;
        await CallAsync(nameof(Calls.StartMovingOnMap), new PathData(path.Select(cell => cell.ToMessage())));
        await SpendAsync(seconds: 0.5 * steps);
        await CallAsync(nameof(Calls.StopMovingOnMap), steps, new Terms(Price: null, (Fuel, -steps * roads.FuelPerStep)));
        map.PlayerPosition = path[steps - 1].ToMessage();
        map.FuelInCar -= steps * roads.FuelPerStep;
        return guarded < 0;
    }

    private async Task FightAsync(BattleInitData start)
    {
        BotBattle battle = bot.CreateBattle(start, state.Heroes);
        bool won = await battle.FightAsync(turn => CallAsync(nameof(Calls.BattleTurn), turn));
        state.Data.BattleInitData = null;
        diary.CountEvent($"{(won ? "wins" : "loses")} in {state.Map?.Key ?? "the arena"}");
        if (state.Map is not { } map)
        {
            diary.NoteHardFight($"{state.Data.Arena.Rating.CurrentLeague}{(start.RealEnemy ? ", real" : "")}", won);
            await CallAsync(nameof(Calls.ArenaBattleEnd), won);
            return;
        }

        bool isMarked = map.Monsters.Any(monster => monster.Key == start.SquadKey && Roads.IsMarked(monster));
        if (isMarked) diary.NoteHardFight($"marked monsters of {map.Key}", won);
        if (!won && isMarked && powerForMarkedMonsters.ContainsKey(map.Key)) powerForMarkedMonsters[map.Key] = Power * 1.02m;
        else if (!won) strengthNeeded[map.Key] = Strength + 4;
        IEnumerable<BotFighter> crew = battle.Processor.HeroesSquad;
        health = crew.Sum(hero => Math.Max(0, hero.Health)) / crew.Sum(hero => hero.MaxHealth);
        await CallAsync(nameof(Calls.BattleEnd), won);
        if (won) await TakeLootAsync();
    }

    private async Task TakeLootAsync()
    {
        var choice = new LootSyncRequest();
        float room = state.CarStat(CarStatsEnum.Trunk) - state.CarOnMap.Trunk.Sum(item => item.Weight * PlayerState.UnitsOf(item));
        foreach (Item item in (await CallAsync<ItemsMessage>(nameof(Calls.CheckForLoot))).Items.OrderByDescending(item => item.Rarity))
        {
            int taken = (int)Math.Min(PlayerState.UnitsOf(item), room / Math.Max(item.Weight, 1));
            room -= taken * item.Weight;
            if (taken < PlayerState.UnitsOf(item)) diary.CountEvent("leaves loot behind");
            if (taken <= 0) continue;

            int inTrunk = state.CarOnMap.Trunk.Where(held => held.Key == item.Key).Sum(held => held.Count);
            if ((ItemEnum)item.Type is ItemEnum.EquipmentItem or ItemEnum.TalismanItem) choice.AddedNotStackableItems.Add(item.Id);
            else choice.ChangedStackableItems[item.Key] = choice.ChangedStackableItems.GetValueOrDefault(item.Key, inTrunk) + taken;
        }

        await CallAsync(nameof(Calls.LootSync), choice);
    }
}

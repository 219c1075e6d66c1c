using Brassfold.Cinderlot.Lib.Model.Quests;

namespace Brassfold.Cinderlot.Tests.Rules.Story;

// Plays the expeditions of the story. Each method performs at most one drive or battle, because a dialogue can start after it.
internal sealed partial class StoryPlayer
{
    private const string HuntingLocation = "location_greatplains";
    private const int ActionsBetweenEvacuations = 30;

    private Task VisitAsync(string chipKey)
    {
        IEnumerable<Spawn> spawns = Player.Quests.Find((int)objective!.Quest.LocalID)!.Info.Spawn ?? Enumerable.Empty<Spawn>();
        if (Player.Map.Current is not { } map) return StartExpeditionAsync(spawns.Single(spawn => spawn.EntityID == chipKey).LocationID);

        return map.Quests.Find(chip => chip.Key == chipKey) is { } target && !RequiredItems.Any()
            ? DriveAsync(map, target.Position, Reach)
            : DriveHomeAsync();

        Task Reach(int steps) => CallAsync(Calls.SetQuestInteractiveReached, new Msg.InteractiveReachedRequest(chipKey, steps));
    }

    private Task HuntAsync(bool win)
    {
        if (Player.Map.Current is not { } map) return StartExpeditionAsync(HuntingLocation);

        return map.Monsters.Count > 0 ? DriveAsync(map, map.Monsters[0].Position, _ => Task.CompletedTask, win) : DriveHomeAsync();
    }

    private Task DriveHomeAsync() => DriveAsync(Player.Map.MapInfo!, Player.Map.MapInfo!.RecallPosition, async steps =>
    {
        await CallAsync(Calls.StopMovingOnMap, steps);
        await CallAsync(Calls.Recall);
        await UnloadCarAsync();
    });

    // Players can cancel every expedition except the first one, where the client has no button for this.
    private bool ShouldEvacuate() => Player.Map.Current is { Key: not "location_tutorial" }
        && Player.AdCooldowns.GetMapForceEvacuation().IsReady && random.Next(ActionsBetweenEvacuations) == 0;

    private async Task EvacuateAsync()
    {
        await CallAsync(Calls.EvacuateForAds);
        await UnloadCarAsync();
    }

    /// <summary>
    /// Drives to a cell, but only as far as the first monster beside the path. If there is already a monster beside the car, fights it
    /// instead. If the fuel is too low, pushes the car home.
    /// </summary>
    private async Task DriveAsync(MapInfo map, Int2 target, Func<int, Task> arrive, bool win = true)
    {
        if (map.CheckCellForMonsters(map.PlayerPosition) is not null)
        {
            await CallAsync(Calls.StartFight);
            await FightAsync(win);
            return;
        }

        Int2[] path = FindPath(map, target);
        if (path.Length * MapHelper.MovementCost(map.Key, map.MovementCost, Player.Garage.Stats[CarStatsEnum.Engine]) > map.CurrentFuel)
        {
            await CallAsync(Calls.PushCarToDowntown, ToMessage(FindPath(map, map.RecallPosition)));
            game.Host.Time.Advance(TimeSpan.FromHours(1));
            await UnloadCarAsync();
            return;
        }

        await CallAsync(Calls.StartMovingOnMap, ToMessage(path));
        int guarded = Array.FindIndex(path, cell => map.CheckCellForMonsters(cell) is not null);
        await (guarded < 0 ? arrive(path.Length) : CallAsync(Calls.StopMovingOnMap, guarded + 1));
    }

    private static Msg.PathData ToMessage(Int2[] path) => new(path.Select(cell => cell.ToMessage()));

    /// <summary>Returns a path that avoids objects at which every car must stop.</summary>
    private static Int2[] FindPath(MapInfo map, Int2 target)
    {
        Dictionary<Int2, Int2> onward = new() { [target] = target };
        for (Queue<Int2> open = new([target]); open.TryDequeue(out Int2 cell);)
        {
            foreach (Int2 next in map.GetNeighbors(cell).Where(next => MayCross(next) && onward.TryAdd(next, cell)))
                open.Enqueue(next);
        }

        List<Int2> path = [];
        for (Int2 cell = map.PlayerPosition; cell != target; cell = onward[cell])
            path.Add(onward[cell]);
        return [.. path];

        bool MayCross(Int2 cell) => map.IsPassable(cell)
            && (cell == map.PlayerPosition || map.CheckCellForInteractives(cell) is not { Impassible: true });
    }

    /// <summary>
    /// Fights a battle with the given result. The losing side does not act, because this test does not check whether battles are balanced.
    /// </summary>
    private async Task FightAsync(bool win)
    {
        await CallAsync(Calls.BattleEnd, await game.FightAsync(await game.StartMapBattleAsync(), win));
        if (!Player.Map.OnMap) await UnloadCarAsync();
    }

    private async Task StartExpeditionAsync(string location)
    {
        AssertOpen(BuildingType.Expedition);
        await ObtainRequiredItemsAsync();
        await TrainAsync();
        if (IsOpen(BuildingType.Manor)) await ProduceAsync(ResourceEnum.Fuel, 2 * Player.Garage.Stats[CarStatsEnum.Fuel]);
        if (activeQuest is null) await CallAsync(Calls.GoOnMap, new Msg.GoOnMapRequest(location, 0, MainHeroes.Select(hero => hero.Id)));
    }

    private async Task UnloadCarAsync()
    {
        if (Player.Garage.Cars[0].IsReserved) await CallAsync(Calls.UnloadCar, 0);
        await CallAsync(Calls.SetQuestDowntownEntry);
    }
}

using Brassfold.Cinderlot.Model.Fsm.Map;
using Brassfold.Cinderlot.ViewModel.Downtown;
using Brassfold.Cinderlot.ViewModel.Map;

namespace Brassfold.Cinderlot.Tests.Play;

// Drives on the map.
internal sealed partial class NewPlayer
{
    private const int MaxCells = 150;

    private readonly HashSet<(string Tasks, Int2 Cell)> triedMarkers = [];
    private readonly HashSet<Int2> seenCells = [];
    private bool isHunting;
    private bool needsTraining;

    private bool IsSquadHealthy => Game.Map.Heroes.All(hero => hero.CurrentHealth.Value > hero.MaxHealth * 0.6m);

    private static IEnumerable<Int2> CellsOf(ILocationViewModel location) =>
        from x in Enumerable.Range(0, location.DrawParams.CellsCount.x)
        from y in Enumerable.Range(0, location.DrawParams.CellsCount.y)
        select new Int2(x, y);

    private void DriveOut(string location)
    {
        triedMarkers.Clear();
        seenCells.Clear();
        StartTrip(location);
    }

    /// <summary>
    /// Drives to a quest marker or, while the player is hunting, to a monster or an unexplored cell. If there is no such goal, drives home.
    /// </summary>
    private void Explore()
    {
        if (Game.Window is CampingState) Rest(); // a tutorial has opened the camp
        Require(Game.Window is IStayOnMapState && Game.Map.InputEnable.Value, "The map accepts no input");
        if (!Diary.MissingActions.Contains(PlayerAction.Heal) && !IsSquadHealthy) Rest();

        RememberVisibleCells();
        ILocationViewModel location = Game.Map.CurrentLocation;
        Int2 home = location.DrawParams.RecallChipPosition;
        Int2 goal = (isHunting ? FindMonsters(location) : FindQuestMarkers(location)).Append(home).First();

        string tasks = string.Concat(QuestLog);
        DriveTo(goal);
        if (Game.Place is IMapState) triedMarkers.Add((tasks, Game.CarCell));
    }

    /// <summary>Remembers the cells that are visible from the car.</summary>
    private void RememberVisibleCells()
    {
        if (Game.Place is not IMapState || !Game.Map.CurrentLocation.Exists) return;

        int sight = Game.Garage.CarsStats[CarStatsEnum.Sight].Value;
        Int2 car = Game.CarCell;
        seenCells.UnionWith(CellsOf(Game.Map.CurrentLocation).Where(cell => MapHelper.InRadius(car, cell, sight)));
    }

    /// <summary>
    /// Returns the cells of the quest markers that the player has not tried since the quest log changed. In the fog, sparks show these
    /// cells.
    /// </summary>
    private IEnumerable<Int2> FindQuestMarkers(ILocationViewModel location) =>
        location.Quests.Select(marker => marker.Position).Where(cell => !triedMarkers.Contains((string.Concat(QuestLog), cell)));

    /// <summary>
    /// Returns the cells of all visible monsters, followed by unexplored cells. Leaves out cells from which the car could not return with
    /// its fuel.
    /// </summary>
    private IEnumerable<Int2> FindMonsters(ILocationViewModel location)
    {
        // After the first visit to the hospital, the player no longer hunts with injured heroes.
        if (!Diary.MissingActions.Contains(PlayerAction.Heal) && !IsSquadHealthy) return [];

        Int2 car = Game.CarCell;
        IEnumerable<Int2> sighted = location.Monsters.Where(monster => !monster.IsHidden).Select(monster => monster.Position);
        IEnumerable<Int2> unseen = CellsOf(location).Except(seenCells);
        return NearestFirst(sighted).Concat(NearestFirst(unseen).Take(MaxCells)).Where(IsInReach);

        IEnumerable<Int2> NearestFirst(IEnumerable<Int2> cells) =>
            cells.OrderBy(cell => Math.Pow(cell.x - car.x, 2) + Math.Pow(cell.y - car.y, 2));

        bool IsInReach(Int2 cell) =>
            (FindPath(car, cell)?.Count + FindPath(cell, location.DrawParams.RecallChipPosition)?.Count + 2) * location.MovementCost
            < Game.Map.CurrentCarFuel.Value;
    }

    /// <summary>Drives to the plains to fight, even if no quest leads there. Then opens chests and crafts an item.</summary>
    private void Hunt()
    {
        isHunting = true;
        DriveOut(MapActions.Plains);
        for (int drives = 0; Game.Place is IMapState; drives++)
        {
            Require(drives < MaxTasks, "The car does not return to the town");
            Explore();
        }

        isHunting = needsTraining = false;
        if (IsOpen<IWarehouseBuildingViewModel>()) OpenChests();
        if (!Diary.MissingActions.Contains(PlayerAction.Craft)) CraftSmallItem();
    }
}

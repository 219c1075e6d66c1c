using Brassfold.Cinderlot.Model.Fsm.Map;
using Brassfold.Cinderlot.ViewModel.Downtown;
using Brassfold.Cinderlot.ViewModel.Map;

namespace Brassfold.Cinderlot.Tests.Play;

// Drives on the map.
internal sealed partial class Newcomer
{
    private const int MostCellsConsidered = 150;

    private readonly HashSet<(string Errands, Int2 Cell)> triedMarks = [];
    private readonly HashSet<Int2> cellsSeen = [];
    private bool isHunting;
    private bool needsPractice;

    private bool IsCrewFresh => Game.Map.Heroes.All(hero => hero.CurrentHealth.Value > hero.MaxHealth * 0.6m);

    private static IEnumerable<Int2> CellsOf(ILocationViewModel land) =>
        from x in Enumerable.Range(0, land.DrawParams.CellsCount.x)
        from y in Enumerable.Range(0, land.DrawParams.CellsCount.y)
        select new Int2(x, y);

    private void DriveOut(string land)
    {
        triedMarks.Clear();
        cellsSeen.Clear();
        SetOut(land);
    }

    /// <summary>
    /// Drives to a quest marker. If there is none, hunts monsters while the heroes are healthy and the fuel is sufficient, and then drives
    /// home.
    /// </summary>
    private void Explore()
    {
        if (Game.Window is CampingState) Rest(); // a tutorial has opened the camp
        Require(Game.Window is IStayOnMapState && Game.Map.InputEnable.Value, "The map takes no press");
        if (!Diary.Omissions.Contains(Deed.Heal) && !IsCrewFresh) Rest();

        LookAround();
        ILocationViewModel land = Game.Map.CurrentLocation;
        Int2 home = land.DrawParams.RecallChipPosition;
        Int2 goal = (isHunting ? Prey(land) : Marks(land)).Append(home).First();

        string errands = string.Concat(QuestLog);
        DriveTo(goal);
        if (Game.Place is IMapState) triedMarks.Add((errands, Game.CarCell));
    }

    /// <summary>Remembers the cells that are visible from the car.</summary>
    private void LookAround()
    {
        if (Game.Place is not IMapState || !Game.Map.CurrentLocation.Exists) return;

        int sight = Game.Garage.CarsStats[CarStatsEnum.Sight].Value;
        Int2 car = Game.CarCell;
        cellsSeen.UnionWith(CellsOf(Game.Map.CurrentLocation).Where(cell => MapHelper.InRadius(car, cell, sight)));
    }

    /// <summary>Quest markers are visible through the fog.</summary>
    private IEnumerable<Int2> Marks(ILocationViewModel land) =>
        land.Quests.Select(mark => mark.Position).Where(cell => !triedMarks.Contains((string.Concat(QuestLog), cell)));

    /// <summary>
    /// The visible monsters, followed by the fog that may hide others. Leaves out all positions from which the fuel would not be sufficient
    /// to return.
    /// </summary>
    private IEnumerable<Int2> Prey(ILocationViewModel land)
    {
        // The player becomes careful after the first visit to the hospital.
        if (!Diary.Omissions.Contains(Deed.Heal) && !IsCrewFresh) return [];

        Int2 car = Game.CarCell;
        IEnumerable<Int2> sighted = land.Monsters.Where(monster => !monster.IsHidden).Select(monster => monster.Position);
        IEnumerable<Int2> unseen = CellsOf(land).Except(cellsSeen);
        return NearestFirst(sighted).Concat(NearestFirst(unseen).Take(MostCellsConsidered)).Where(IsInReach);

        IEnumerable<Int2> NearestFirst(IEnumerable<Int2> cells) =>
            cells.OrderBy(cell => Math.Pow(cell.x - car.x, 2) + Math.Pow(cell.y - car.y, 2));

        bool IsInReach(Int2 cell) =>
            (Way(car, cell)?.Count + Way(cell, land.DrawParams.RecallChipPosition)?.Count + 2) * land.MovementCost
            < Game.Map.CurrentCarFuel.Value;
    }

    /// <summary>Hunts monsters without a quest, to train the squad.</summary>
    private void Hunt()
    {
        isHunting = true;
        DriveOut(Road.Plains);
        for (int drives = 0; Game.Place is IMapState; drives++)
        {
            Require(drives < MostErrands, "The car never comes home");
            Explore();
        }

        isHunting = needsPractice = false;
        if (IsOpen<IWarehouseBuildingViewModel>()) SortLoot();
        if (!Diary.Omissions.Contains(Deed.Craft)) Tinker();
    }
}

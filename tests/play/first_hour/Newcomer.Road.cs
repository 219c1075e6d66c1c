using Brassfold.Cinderlot.Model.Creatures.Hero;
using Brassfold.Cinderlot.Model.Fsm.Battle;
using Brassfold.Cinderlot.Model.Fsm.Expedition;
using Brassfold.Cinderlot.Model.Fsm.Map;
using Brassfold.Cinderlot.Model.Map;
using Brassfold.Cinderlot.ViewModel;
using Brassfold.Cinderlot.ViewModel.Downtown;
using Brassfold.Cinderlot.ViewModel.Expedition;
using Brassfold.Cinderlot.ViewModel.LootSync;
using Brassfold.Cinderlot.ViewModel.Map;

namespace Brassfold.Cinderlot.Tests.Play;

// Expeditions.
internal sealed partial class Newcomer
{
    private const int Seats = 4;
    private const int MostCellsConsidered = 150;

    private static readonly TimeSpan DriveOfOneCell = TimeSpan.FromSeconds(0.7);
    private static readonly TimeSpan CoffeeBreak = TimeSpan.FromMinutes(10);

    private readonly HashSet<(string Errands, Int2 Cell)> triedMarks = [];
    private readonly HashSet<Int2> cellsSeen = [];
    private bool isHunting;
    private bool needsPractice;

    private IHero[] FreeHeroes =>
    [
        .. from entry in game.Get<IHeroesContainer>().HeroesWithActivity
           where entry.HeroActivity == HeroActivity.Free
           orderby entry.Hero.Power.Value descending
           select entry.Hero,
    ];

    private bool IsCrewFresh => game.Map.Heroes.All(hero => ShareOfHealth(hero) > 0.6m);

    private static IEnumerable<Int2> CellsOf(ILocationViewModel land) =>
        from x in Enumerable.Range(0, land.DrawParams.CellsCount.x)
        from y in Enumerable.Range(0, land.DrawParams.CellsCount.y)
        select new Int2(x, y);

    private void SetOut(string land)
    {
        LookAfterHeroes();
        triedMarks.Clear();
        cellsSeen.Clear();

        // What the workers have made is counted in only when the player looks in on them.
        Int2 tank = game.Get<IExpeditionViewModel>().FuelAmount.Value;
        if (tank.x < tank.y && IsOpen<IManorBuildingViewModel>()) StaffManor();
        Visit<IExpeditionBuildingViewModel>(() =>
        {
            IExpeditionViewModel gate = game.Get<IExpeditionViewModel>();
            Seat(gate.HeroesSquad);
            Tap(gate.OpenChooseLocation);
            ILocationInfoViewModel road = Screen<ILocationsViewModel>().AvailableLocations.Single(entry => entry.Location.Key == land);
            if (road.IsGoOnMapInteractive.Value && road.EnoughFuel.Value && gate.FuelAmount.Value.x > gate.FuelAmount.Value.y / 2)
            {
                Tap(road.GoOnMap);
                return;
            }

            diary.Lacks("fuel to set out");
            Wait(CoffeeBreak);
        });
    }

    /// <summary>Waits for a car that is being pushed home, and unloads one that stands laden.</summary>
    private void FetchCar()
    {
        if (game.Get<IExpeditionViewModel>().AllCars[0].State.Value == CarState.Free) return;

        Visit<IExpeditionBuildingViewModel>(() =>
        {
            Tap(game.Get<IExpeditionViewModel>().OpenGarage);
            ICarViewModel car = Screen<IGarageViewModel>().AllCars[0];
            if (car.State.Value == CarState.Pushing)
            {
                Wait(Until(car.ReturningTime));
                Tap(car.PushingTimerEnd);
            }

            if (car.State.Value == CarState.WaitForUnload) Tap(car.ActionButtonPressed);
        });
    }

    private TimeSpan Until(long localTicks) => TimeSpan.FromTicks(localTicks - game.Host.Clock.GetLocalNow().Ticks);

    private void Seat(IEnumerable<IHeroPanelViewModel> seats)
    {
        foreach (IHeroPanelViewModel seat in seats.Where(seat => seat.Hero.Value is null))
        {
            Tap(seat.OnPressed);
            Tap(() => Screen<ISelectHeroesViewModel>().OnFreeHeroPress(NextForSeat()));
        }
    }

    /// <summary>The strongest of a role that the squad has not got yet.</summary>
    private IHero NextForSeat()
    {
        ILookup<bool, IHero> isSeated = FreeHeroes.ToLookup(game.Get<ISelectHeroesViewModel>().InCarNow);
        return isSeated[false].OrderBy(hero => isSeated[true].Any(seated => seated.Role.Value == hero.Role.Value)).First();
    }

    /// <summary>Drives to the errand's mark, or else after monsters while the crew is fresh and the fuel lasts, and then home.</summary>
    private void Explore()
    {
        Require(game.Window is IStayOnMapState && game.Map.InputEnable.Value, "The map takes no tap");
        if (!diary.Omissions.Contains(Deed.Heal) && !IsCrewFresh) Rest();

        LookAround();
        ILocationViewModel land = game.Map.CurrentLocation;
        Int2 home = land.DrawParams.RecallChipPosition;
        Int2 goal = (isHunting ? Prey(land) : Marks(land)).Append(home).First();

        // A mark under the car is reached by leaving it and coming back.
        if (goal == game.CarCell)
            goal = PathFinding.GetNeighbors(goal, land.DrawParams.PatencyMap).First(cell => Way(goal, cell) is not null);
        string errands = string.Concat(QuestLog);
        Tap(() => game.Map.HandleSingleTouch(goal));
        Tap(() => game.Map.HandleSingleTouch(goal));
        if (game.Place is IMapState) triedMarks.Add((errands, game.CarCell));
    }

    private void Rest()
    {
        Tap(game.Map.GoCamping);
        ICampingPopupViewModel camp = Screen<ICampingPopupViewModel>();
        if (camp.IsRecreateInteractive.Value) Tap(camp.Recreate);
        else diary.Lacks("a medkit");
        Tap(camp.Continue);
    }

    /// <summary>As the map's views would: the fog lifts around the car, and the chips in it come to light.</summary>
    private void LookAround()
    {
        ILocationViewModel land = game.Map.CurrentLocation;
        int sight = game.Garage.CarsStats[CarStatsEnum.Sight].Value;
        Int2 car = game.CarCell;
        cellsSeen.UnionWith(CellsOf(land).Where(cell => MapHelper.InRadius(car, cell, sight)));
        foreach (IChipViewModel chip in land.Monsters.Concat(land.Quests).Where(chip => MapHelper.InRadius(car, chip.Position, sight)))
            chip.OnBecameVisible();
    }

    /// <summary>Their beacons shine through the fog.</summary>
    private IEnumerable<Int2> Marks(ILocationViewModel land) =>
        land.Quests.Select(mark => mark.Position).Where(cell => !triedMarks.Contains((string.Concat(QuestLog), cell)));

    /// <summary>The monsters that he has sighted, and then the fog in which more may wait, as far as the fuel brings him back.</summary>
    private IEnumerable<Int2> Prey(ILocationViewModel land)
    {
        // Caution comes with the first visit to the hospital.
        if (!diary.Omissions.Contains(Deed.Heal) && !IsCrewFresh) return [];

        Int2 car = game.CarCell;
        IEnumerable<Int2> sighted = land.Monsters.Where(monster => !monster.IsHidden).Select(monster => monster.Position);
        IEnumerable<Int2> unseen = CellsOf(land).Except(cellsSeen);
        return NearestFirst(sighted).Concat(NearestFirst(unseen).Take(MostCellsConsidered)).Where(IsInReach);

        IEnumerable<Int2> NearestFirst(IEnumerable<Int2> cells) =>
            cells.OrderBy(cell => Math.Pow(cell.x - car.x, 2) + Math.Pow(cell.y - car.y, 2));

        bool IsInReach(Int2 cell) =>
            (Way(car, cell)?.Count + Way(cell, land.DrawParams.RecallChipPosition)?.Count + 2) * land.MovementCost
            < game.Map.CurrentCarFuel.Value;
    }

    private List<Int2>? Way(Int2 from, Int2 to) =>
        PathFinding.TryFindPath(game.Map.CurrentLocation.DrawParams.PatencyMap, from, to, out List<Int2>? path) ? path : null;

    /// <summary>An expedition for its own sake, when the squad needs to grow.</summary>
    private void Hunt()
    {
        isHunting = true;
        SetOut(Road.Plains);
        for (int drives = 0; game.Place is IMapState; drives++)
        {
            Require(drives < MostErrands, "The car never comes home");
            Explore();
        }

        isHunting = needsPractice = false;
        if (IsOpen<IWarehouseBuildingViewModel>()) SortLoot();
        if (!diary.Omissions.Contains(Deed.Craft)) Tinker();
    }

    private void Drive()
    {
        while (game.Window is MoveOnMapState && !game.Map.MovementStopped.Value)
        {
            game.Map.StepDone();
            game.Host.Clock.Advance(DriveOfOneCell);
            if (game.Map.CurrentLocation.Exists) LookAround();
        }

        diary.Did(Deed.Drive);
    }

    private void PushCarHome()
    {
        diary.Lacks("fuel to come home");
        Screen<IOutOfFuelPopupViewModel>().Escape();
    }

    private void LoadLoot()
    {
        ILootSyncViewModel loot = Screen<ILootSyncViewModel>();
        loot.CollectAllButtonPressed();
        diary.Did(Deed.Loot);
        if (!loot.IsInteractive.Value) return;

        if (loot.LootItemsContainer.Count > 0) diary.Lacks("room in the trunk");
        loot.LeaveButtonPressed();
    }
}

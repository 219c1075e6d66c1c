using Brassfold.Cinderlot.Model.Creatures.Hero;
using Brassfold.Cinderlot.Model.Fsm.Battle;
using Brassfold.Cinderlot.Model.Fsm.Expedition;
using Brassfold.Cinderlot.Model.Fsm.Map;
using Brassfold.Cinderlot.Model.Map;
using Brassfold.Cinderlot.View;
using Brassfold.Cinderlot.View.Expedition;
using Brassfold.Cinderlot.View.Map;
using Brassfold.Cinderlot.ViewModel;
using Brassfold.Cinderlot.ViewModel.Downtown;
using Brassfold.Cinderlot.ViewModel.Expedition;
using Brassfold.Cinderlot.ViewModel.Map;

namespace Brassfold.Cinderlot.Tests.Play;

// Expeditions.
internal sealed partial class Newcomer
{
    private const int Seats = 4;
    private const int MostCellsConsidered = 150;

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

    private bool IsCrewFresh => game.Map.Heroes.All(hero => hero.CurrentHealth.Value > hero.MaxHealth * 0.6m);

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
            Seat();

            // The lesson about the car sends it out.
            if (game.Place is IMapState) return;

            Press("expedition_goto_locations");
            ILocationInfoViewModel road = game.Get<ILocationsViewModel>().AvailableLocations.Single(entry => entry.Location.Key == land);
            if (road.IsGoOnMapInteractive.Value && road.EnoughFuel.Value && gate.FuelAmount.Value.x > gate.FuelAmount.Value.y / 2)
            {
                Press($"{land}_name", hand.See<LocationsView>().Single());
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
            Press("expedition_goto_garage");
            ICarViewModel car = game.Get<IGarageViewModel>().AllCars[0];
            if (car.State.Value == CarState.Pushing) Wait(Until(car.ReturningTime) + Glance);
            if (car.State.Value == CarState.WaitForUnload) Press("expedition_garage_collectcar");
        });
    }

    private TimeSpan Until(long localTicks) => TimeSpan.FromTicks(localTicks - game.Host.Clock.GetLocalNow().Ticks);

    private void Seat()
    {
        while (hand.Sees("expedition_choose_merc"))
        {
            Press("expedition_choose_merc");
            Choose(NextForSeat());
        }
    }

    private void Choose(IHero hero) =>
        Press(NameOf(hero, hand.See<ExpeditionHeroItemView>().Single(row => row.CurrentHero == hero)), hero.Name);

    /// <summary>The strongest of a role that the squad has not got yet.</summary>
    private IHero NextForSeat()
    {
        ILookup<bool, IHero> isSeated = FreeHeroes.ToLookup(game.Get<ISelectHeroesViewModel>().InCarNow);
        return isSeated[false].OrderBy(hero => isSeated[true].Any(seated => seated.Role.Value == hero.Role.Value)).First();
    }

    /// <summary>Drives to the errand's mark, or else after monsters while the crew is fresh and the fuel lasts, and then home.</summary>
    private void Explore()
    {
        Require(game.Window is IStayOnMapState && game.Map.InputEnable.Value, "The map takes no press");
        if (!diary.Omissions.Contains(Deed.Heal) && !IsCrewFresh) Rest();

        LookAround();
        ILocationViewModel land = game.Map.CurrentLocation;
        Int2 home = land.DrawParams.RecallChipPosition;
        Int2 goal = (isHunting ? Prey(land) : Marks(land)).Append(home).First();

        // A mark under the car is reached by leaving it and coming back.
        if (goal == game.CarCell)
            goal = PathFinding.GetNeighbors(goal, land.DrawParams.PatencyMap).First(cell => Way(goal, cell) is not null);
        string errands = string.Concat(QuestLog);
        Do(() => driver.DriveTo(goal), $"drives to {goal}");
        diary.Did(Deed.Drive);
        if (game.Place is IMapState) triedMarks.Add((errands, game.CarCell));
    }

    private void Rest()
    {
        Do(() => hand.PressPicture("campfire"), "camps");
        ICampingPopupViewModel camp = game.Get<ICampingPopupViewModel>();
        if (camp.IsRecreateInteractive.Value) Press(hand.See<CampingPopupView>().Single().RecreateButton);
        else diary.Lacks("a medkit");
        Press("expedition_camping_close");
    }

    /// <summary>Remembers what he has seen from the car.</summary>
    private void LookAround()
    {
        if (game.Place is not IMapState || !game.Map.CurrentLocation.Exists) return;

        int sight = game.Garage.CarsStats[CarStatsEnum.Sight].Value;
        Int2 car = game.CarCell;
        cellsSeen.UnionWith(CellsOf(game.Map.CurrentLocation).Where(cell => MapHelper.InRadius(car, cell, sight)));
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
}

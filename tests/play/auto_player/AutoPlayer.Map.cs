using Brassfold.Cinderlot.Model.Creatures.Hero;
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

// Drives, camps and fills the seats of a car.
internal abstract partial class AutoPlayer
{
    private const int Seats = 4;

    private static readonly TimeSpan FuelPause = TimeSpan.FromMinutes(10);

    /// <summary>
    /// Returns the free heroes, the strongest first. Those with a support role come last, because a squad without attackers wins no hard
    /// battle.
    /// </summary>
    protected IHero[] FreeHeroes =>
    [
        .. from entry in Game.Get<IHeroesContainer>().HeroesWithActivity
           where entry.HeroActivity == HeroActivity.Free
           orderby entry.Hero.Role.Value == CharacterRoleEnum.Support, entry.Hero.Power.Value descending
           select entry.Hero,
    ];

    protected void StartTrip(string locationKey)
    {
        ImproveHeroes();

        // If there is not enough fuel to fill the tank, the player assigns free workers, so that they produce more.
        Int2 tank = Game.Get<IExpeditionViewModel>().FuelAmount.Value;
        if (tank.x < tank.y && IsOpen<IManorBuildingViewModel>()) AddWorkers();
        Visit<IExpeditionBuildingViewModel>(() =>
        {
            IExpeditionViewModel gate = Game.Get<IExpeditionViewModel>();
            FillSeats();

            // The tutorial about preparing an expedition may have already started the trip.
            if (Game.Place is IMapState) return;

            Press("expedition_goto_locations");
            ILocationInfoViewModel location =
                Game.Get<ILocationsViewModel>().AvailableLocations.Single(entry => entry.Location.Key == locationKey);
            if (location.IsGoOnMapInteractive.Value && location.EnoughFuel.Value && gate.FuelAmount.Value.x > gate.FuelAmount.Value.y / 2)
            {
                Press($"{locationKey}_name", Ui.See<LocationsView>().Single());
                return;
            }

            Diary.RecordShortage("fuel to set out");
            Wait(FuelPause);
        });
    }

    /// <summary>Waits for a car that is being pushed home, and unloads a car that has returned.</summary>
    protected void UnloadCar()
    {
        for (int visits = 0; Game.Get<IExpeditionViewModel>().AllCars[0].State.Value != CarState.Free; visits++)
        {
            Require(visits < 3, "The car cannot be unloaded");
            Visit<IExpeditionBuildingViewModel>(() =>
            {
                Press("expedition_goto_garage");
                ICarViewModel car = Game.Get<IGarageViewModel>().AllCars[0];
                if (car.State.Value == CarState.Pushing) Wait(Until(car.ReturningTime) + ClickTime);
                if (car.State.Value == CarState.WaitForUnload) Press("expedition_garage_collectcar");
            });
        }
    }

    protected TimeSpan Until(long localTicks) => TimeSpan.FromTicks(localTicks - Game.Host.Clock.GetLocalNow().Ticks);

    protected void FillSeats()
    {
        while (Ui.Sees("expedition_choose_merc"))
        {
            Press("expedition_choose_merc");
            Choose(ChooseNextHero());
        }
    }

    protected void Choose(IHero hero) =>
        Press(NameOf(hero, Ui.See<ExpeditionHeroItemView>().Single(row => row.CurrentHero == hero)), hero.Name);

    /// <summary>
    /// Returns the first of the <see cref="FreeHeroes"/> with a role that is still missing in the squad. If there is none, returns the
    /// first of them who is not in the squad yet.
    /// </summary>
    protected IHero ChooseNextHero()
    {
        ILookup<bool, IHero> isSeated = FreeHeroes.ToLookup(Game.Get<ISelectHeroesViewModel>().InCarNow);
        return isSeated[false].OrderBy(hero => isSeated[true].Any(seated => seated.Role.Value == hero.Role.Value)).First();
    }

    protected void DriveTo(Int2 goal)
    {
        // If a tutorial has opened the camp, the player must close it before he can drive. He rests first if he can.
        if (Game.Window is CampingState) Rest();

        // If the goal is the car's own cell, the car drives to a neighbouring cell instead, because only an arrival has an effect. The next
        // call can then drive to the goal.
        int[,] grid = Game.Map.CurrentLocation.DrawParams.PatencyMap;
        if (goal == Game.CarCell) goal = PathFinding.GetNeighbors(goal, grid).First(cell => FindPath(goal, cell) is not null);
        Do(() => driver.DriveTo(goal), $"drives to {goal}");
        Diary.RecordAction(PlayerAction.Drive);
    }

    protected void Rest()
    {
        if (Game.Window is not CampingState) Do(() => Ui.PressImage("campfire"), "camps");
        ICampingPopupViewModel camp = Game.Get<ICampingPopupViewModel>();
        if (camp.IsRecreateInteractive.Value) Press(Ui.See<CampingPopupView>().Single().RecreateButton);
        else Diary.RecordShortage("a medkit");
        Press("expedition_camping_close");
    }

    protected List<Int2>? FindPath(Int2 from, Int2 to) =>
        PathFinding.TryFindPath(Game.Map.CurrentLocation.DrawParams.PatencyMap, from, to, out List<Int2>? path) ? path : null;
}

using System.Text.RegularExpressions;
using Brassfold.Cinderlot.Lib.Storage;
using Brassfold.Cinderlot.Model.Client;
using Brassfold.Cinderlot.Model.Expedition;
using Brassfold.Cinderlot.Model.Fsm.Downtown;
using Brassfold.Cinderlot.Model.Fsm.Expedition;
using Brassfold.Cinderlot.Model.Fsm.Map;
using Brassfold.Cinderlot.Model.Map;
using Brassfold.Cinderlot.Model.Tavern;
using Brassfold.Cinderlot.Tests.Rules.Story;
using Brassfold.Cinderlot.ViewModel;
using Brassfold.Cinderlot.ViewModel.Expedition;
using Brassfold.Cinderlot.ViewModel.Map;

namespace Brassfold.Cinderlot.Tests.Play;

/// <summary>Starts games on the map, and replaces the map's view by reporting the car's steps.</summary>
internal static class MapActions
{
    public const string Plains = "location_greatplains";

    private static readonly Msg.LocationSettingsResponse Settings = MapMessagesFactory.GetLocationSettings(Plains, TestWorld.WithoutStory);
    private static readonly DrawMapParams Geometry = ClientSession.MapFactory.GetDrawParams(Plains, Settings);

    /// <summary>The tables without a story and without monsters on the plains.</summary>
    public static IStuff Empty { get; } = WithStory();

    public static Int2 Home => Geometry.RecallChipPosition;

    /// <summary>The path from the start of the plains to the farthest cell: the start, followed by the cell of each step.</summary>
    public static Int2[] Cells { get; } = FindLongestDrive();

    extension(HeadlessGame game)
    {
        public IMapViewModel Map => game.Get<IMapViewModel>();
        public Int2 CarCell => game.Map.CurrentLocation.CarPositionInMatrix.Value;

        public void StartDrive(Int2 goal)
        {
            game.Map.HandleSingleTouch(goal);
            game.Map.HandleSingleTouch(goal);
            Assert.IsType<MoveOnMapState>(game.Window);
        }

        /// <summary>Reports steps while the car is moving, as the map's view does.</summary>
        public void ReportSteps(int maxSteps = int.MaxValue)
        {
            for (int step = 0; step < maxSteps && !game.Map.MovementStopped.Value && game.Window is MoveOnMapState; step++)
                game.Map.StepDone();
            if (game.Window is MapWaitAnimationState) game.Map.InteractionAnimationDone();
        }

        public void DriveTo(Int2 goal)
        {
            game.StartDrive(goal);
            game.ReportSteps();
            game.Settle();
        }
    }

    extension(TestClient game)
    {
        public IGarageModel Garage => game.Get<IGarageModel>();

        public void OpenExpedition() => game.Get<IMainStateMachine>().Event(DowntownState.OpenExpedition);

        public void Decline() => game.Get<IMessage>().Decline();

        /// <summary>Drives from the town to the plains, with four heroes in the selected car.</summary>
        public void StartTrip()
        {
            game.Depart();
            game.RunUntil<IMapState>();
            game.Settle();
        }

        /// <summary>Starts a trip to the plains with up to four heroes in the selected car, but does not wait for the map.</summary>
        public void Depart()
        {
            if (game.Place is not IExpeditionState) game.OpenExpedition();
            game.Garage.ClearHeroes();
            foreach ((int slot, var hero) in game.Get<ITavernModel>().FreeHeroes.Take(4).Index())
            {
                game.Get<IExpeditionViewModel>().OpenChoosePanel(slot);
                game.Get<ISelectHeroesViewModel>().OnFreeHeroPress(hero);
            }

            game.Get<IExpeditionViewModel>().OpenChooseLocation();
            game.Get<ILocationsViewModel>().AvailableLocations.Single(entry => entry.Location.Key == Plains).GoOnMap();
        }

        public void AssertCarAsOnServer()
        {
            game.Settle();
            Lib.Model.MapInfo map = game.OnServer.Map.Current!;
            Assert.Equal((map.PlayerPosition, map.CurrentFuel), (game.CarCell, game.Map.CurrentCarFuel.Value));
        }
    }

    public static IStuff WithStory(params string[] quests) => TestWorld.WithStory(
        QuestScript.Project(quests), ("Dungeons.csv", table => Regex.Replace(table, $@"{Plains},\d+,\d+,\d+", $"{Plains},0,0,0")));

    /// <summary>Starts a game with a rich player who has at least four heroes and can drive to the plains.</summary>
    public static TestClient InTown(Action<Seed>? more = null, IStuff? world = null, params Installer[] installers) => TestClient.Play(
        seed =>
        {
            seed.Veteran().FillTavern(4).Set(ResourceEnum.Fuel, 200).Player.Garage.SetUnlocked(Plains, true);
            more?.Invoke(seed);
        },
        world ?? Empty,
        installers);

    /// <param name="edit">
    /// Changes the player's record after the car has arrived on the map. The game is then restarted with this record.
    /// </param>
    /// <param name="world">The game tables. By default, they contain no story and no monsters on the plains.</param>
    /// <param name="installers">Additional bindings, as for <see cref="TestClient.Play"/>.</param>
    public static TestClient OnMap(Action<Seed>? edit = null, IStuff? world = null, params Installer[] installers)
    {
        TestClient game = InTown(null, world, installers);
        game.StartTrip();
        return edit is null ? game : game.LogIn(edit);
    }

    public static Seed Load(this Seed seed, string key, int amount)
    {
        var item = new Lib.Model.ItemFactory(seed.Stuff).Create(key, amount, seed.Player.IdGenerator, 1, seed.Player.Random);
        seed.Player.Garage.Cars[seed.Player.Map.MapInfo!.CurrentCarIndex].Trunk.Put(item);
        return seed;
    }

    public static Seed FuelInCar(this Seed seed, int fuel)
    {
        seed.Player.Map.MapInfo!.CurrentFuel = fuel;
        return seed;
    }

    private static Int2[] FindLongestDrive()
    {
        Int2 start = ClientSession.MapFactory.ToCell(Settings.StartPlayerPosition);
        int[,] grid = Geometry.PatencyMap;
        IEnumerable<List<Int2>> drives =
            from x in Enumerable.Range(0, grid.GetLength(0))
            from y in Enumerable.Range(0, grid.GetLength(1))
            select PathFinding.TryFindPath(grid, start, new Int2(x, y), out List<Int2>? path) ? path : [];
        return [start, .. drives.OrderBy(path => path.Count).Last()];
    }
}

namespace Brassfold.Cinderlot.Tests.Rules.Places;

/// <summary>Common setup and actions for the tests of cars and maps.</summary>
internal static class Trips
{
    public const string Plate = "material_plate_common";

    extension(Game game)
    {
        public MapInfo Map => game.Player.Map.MapInfo!;

        public Car Car => game.Player.Garage.Cars[0];

        public GlobalVariables Rules => game.Stuff.GlobalVariables;

        public long Now => game.Host.Time.GetUtcNow().UtcTicks;

        public Msg.GoOnMapRequest CreateGoOnMapRequest(string location = Sketch.Location) =>
            new(location, 0, game.Player.Heroes.Take(4).Select(hero => hero.Id));

        public Item Make(string key, int count = 1) =>
            new ItemFactory(game.Stuff).Create(key, count, game.Player.IdGenerator, 1, game.Player.Random);

        public Item MakeRifle() => new ItemFactory(game.Stuff)
            .CreateCommonEquipmentItem("weapon_second_hand_rifle", RarityEnum.Common, [], 1, game.Player.IdGenerator, game.Player.Random);

        public async Task DriveAsync(string cells, int? steps = null)
        {
            Msg.PathData path = Sketch.Path(cells);
            await game.CallAsync(Calls.StartMovingOnMap, path);
            await game.CallAsync(Calls.StopMovingOnMap, steps ?? path.Path.Count);
        }

        /// <summary>Like <see cref="Game.RejectedAsync"/>, but also checks that map, cars, outpost and manor do not change.</summary>
        public async Task ChangesNothingAsync(string text, string method, object? argument = null)
        {
            string before = DescribePlaces(game);
            await game.RejectedAsync(text, method, argument);
            Assert.Equal(before, DescribePlaces(game));
        }

        public Task ChangesNothingAsync<TResult>(string text, Call<Nothing, TResult> call) => game.ChangesNothingAsync(text, call.Name);

        public Task ChangesNothingAsync<TArgument, TResult>(string text, Call<TArgument, TResult> call, TArgument argument) =>
            game.ChangesNothingAsync(text, call.Name, argument);
    }

    /// <summary>Starts in town with enough fuel and one unlocked location.</summary>
    public static async Task<Game> InTownAsync(IStuff? world = null)
    {
        Game game = await Game.StartAsync(world ?? World.Town);
        game.Player.Garage.SetUnlocked(Sketch.Location, true);
        game.Set(ResourceEnum.Fuel, 300);
        return game;
    }

    /// <summary>Starts with the first car on the map <see cref="Sketch.Plain"/>.</summary>
    public static async Task<Game> OnMapAsync()
    {
        Game game = await InTownAsync();
        await game.CallAsync(Calls.GoOnMap, game.CreateGoOnMapRequest());
        game.Player.Map.MapInfo = Sketch.Draw(Sketch.Plain, game.Stuff.Get<DungeonMobSquadsTable>().Row(Sketch.Location).SquadKey);
        return game;
    }

    /// <summary>Starts with a returned car that contains three plates, a rifle and some currency.</summary>
    public static async Task<Game> ReturnedWithLootAsync()
    {
        Game game = await OnMapAsync();
        game.Car.Trunk.Put(game.Make(Plate, 3));
        game.Car.Trunk.Put(game.MakeRifle());
        game.Car.Trunk.AddSoft(40);
        game.Car.Trunk.AddExp(7);
        await game.CallAsync(Calls.EvacuateForAds);
        return game;
    }

    private static string DescribePlaces(Game game)
    {
        Player player = game.Player;
        return string.Join(
            '\n',
            MapMessagesFactory.GetMap(player.Map, player.AdCooldowns, game.Stuff),
            player.Heroes.ToStringFull(hero => $"{hero.Id}"),
            player.Garage.Cars.ToStringFull(car =>
                $"{car.Name} {car.State} {car.ReturningTime} {car.ReservedHeroes.Count} {car.Trunk.Soft} {car.Trunk.Items}"),
            player.Loot,
            player.Avanpost.AvailableMissions.AllObjects.ToStringFull(mission => $"{mission.Id} {mission.IsLocked}"),
            player.Avanpost.ActiveMissions.ToStringFull(mission => $"{mission.CarIndex} {mission.CompleteTime}"),
            player.Manor.Buildings.Values.ToStringFull(building => $"{building.Level} {building.Workers}"),
            (player.Manor.Level, player.Avanpost.MissionsCounter, player.Avanpost.FameLevel.TotalPoints, player.AdMarathon.TotalWatched));
    }
}

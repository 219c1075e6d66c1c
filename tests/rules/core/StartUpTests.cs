using Brassfold.Cinderlot.Tests.Records;
using Zelkor.ZelkorLib.Logging;

namespace Brassfold.Cinderlot.Tests.Rules.Core;

public sealed class StartUpTests
{
    [Fact]
    public async Task A_new_player_gets_no_pushes_before_the_complete_snapshot()
    {
        Game game = await Game.StartAsync();
        Msg.PlayerInitData snapshot = game.Snapshot;

        Assert.Equal(new Dictionary<int, int> { [0] = 500, [1] = 0, [2] = 0, [3] = 0 }, snapshot.Currencies.Currencies);
        Assert.Equal((1, game.Account.Id, "Tester"), (game.Held("mod_random_common"), snapshot.PlayerInfo.Id, snapshot.PlayerInfo.Name));
        Assert.Empty(game.PushNames);

        // The fields of the snapshot that contain data. For a new player, all fields except the six listed below must contain data.
        string[] filled = [.. RecordAssert.Values(snapshot).Select(value => value.Path.Split('.', '[')[1])];
        Assert.Equal(
            ["DataWasDeleted", "ServiceAccountBindings", "BattleInitData", "ABTestingGroups", "Subscriptions", "AdTotalWatched"],
            Msg.PlayerInitData.Descriptor.Fields.InFieldNumberOrder().Select(field => field.PropertyName).Except(filled));
    }

    [Theory]
    [InlineData(true, 4)]
    [InlineData(false, 0)]
    public async Task A_new_player_starts_on_the_map_or_in_town_depending_on_his_test_group(bool onMap, int crew)
    {
        Game game = await Game.StartAsync(onMap ? World.Stuff : World.Town);

        Assert.Equal((onMap, crew), (game.Snapshot.Map.OnMap, game.Player.Garage.Cars[0].ReservedHeroes.Count));
        Assert.Equal(game.Stuff.Get<TutorialStartSquad>().Count - crew, game.Snapshot.HeroesContainerData.Heroes.Count);
    }

    [Fact]
    public async Task No_progress_is_lost_if_a_client_requests_its_snapshot_twice()
    {
        Game game = await Game.StartAsync(World.Town);
        game.Set(CurrencyEnum.Soft, 123);
        await game.CallAsync(Calls.ReserveMod, new Msg.ReserveModArgs { ModItemKey = "mod_random_common" });

        var again = await game.CallAsync(Calls.GetInitializePlayerData);
        game.Give<BlueprintItem>(game.Stuff.Get<CraftItemBlueprintMap>()[0].Key);

        Assert.Equal((123, 1), (again.Currencies.Currencies[(int)CurrencyEnum.Soft], game.Held("mod_random_common")));
        Assert.Single(game.PushNames, nameof(Pushes.BlueprintsUnlocked));
        Assert.Single(game.Host.Analytics, sent => sent.EventName == "SessionStart");
    }

    [Fact]
    public async Task A_new_player_is_not_saved_if_his_snapshot_fails()
    {
        Game game = Game.Register();
        await game.ConnectAsync();
        game.Account.Nickname = null!; // causes an exception in the snapshot, after the player was created

        await Assert.ThrowsAsync<ArgumentNullException>(() => game.CallAsync(Calls.GetInitializePlayerData));
        await game.LogoutAsync();

        Assert.True((await game.LoginAsync()).Snapshot.NewPlayer);
    }

    [Fact]
    public async Task The_dungeon_level_of_a_player_is_the_level_of_the_hardest_unlocked_and_visible_location()
    {
        Game game = await Game.StartAsync(World.Town);
        DungeonsTable[] rows =
            [.. game.Stuff.Get<DungeonsTable>().OrderByDescending(row => row.DungeonLevel).DistinctBy(row => row.DungeonLevel)];
        game.Player.Garage.UpdateLocationStatus([new(rows[0].Key, 5), new(rows[1].Key, 10), new(rows[2].Key, 9)]);

        await game.LoginAgainAsync();

        Assert.Equal(rows[2].DungeonLevel, game.Player.DungeonLevel);
    }

    [Fact]
    public async Task Initializing_the_session_factory_without_a_storage_fails()
    {
        Task init = new ServerSessionFactory().Init(storage: null!, new UserLogger(Tarnel.Logging.LogManager.Dummy.GetLogger("rules")));

        await Assert.ThrowsAsync<ArgumentNullException>("storage", () => init);
    }
}

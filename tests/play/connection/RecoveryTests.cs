using Brassfold.Cinderlot.Model.Creatures.Hero;
using Brassfold.Cinderlot.Model.DailyQuests;
using Brassfold.Cinderlot.Model.Fsm.Downtown;
using Brassfold.Cinderlot.Model.Fsm.Map;
using Brassfold.Cinderlot.Model.Items;
using Brassfold.Cinderlot.Model.Manor;
using Brassfold.Cinderlot.Model.Price;
using Brassfold.Cinderlot.Model.Quests;
using Brassfold.Cinderlot.Model.Tavern;
using Brassfold.Cinderlot.Model.Warehouse;
using Brassfold.Cinderlot.Tests.Rules.Story;
using Brassfold.Cinderlot.ViewModel;

namespace Brassfold.Cinderlot.Tests.Play;

/// <summary>Tests that the client's models match the server, for example after messages were lost with the connection.</summary>
public sealed class RecoveryTests
{
    private const string Plate = "material_plate_common";

    [Theory]
    [InlineData("nothing", true)]
    [InlineData("answer", true)]
    [InlineData("request", false)]
    public void The_price_of_a_hire_is_deducted_immediately_and_refunded_if_the_request_did_not_reach_the_server(string lost, bool isHired)
    {
        using var game = TestClient.Play(seed => seed.Veteran());
        ITavernModel tavern = game.Get<ITavernModel>();
        Wallet wallet = (Wallet)game.Get<IWallet>();
        IReadOnlyModelItem<int> money = game.Get<IPlayerCurrenciesModel>().Currencies[CurrencyEnum.Soft];
        int rich = money.Value;
        int heroes = tavern.FreeHeroes.Count;
        if (lost != "nothing") (lost == "answer" ? game.Connection.Responses : game.Connection.Requests).Hold();

        tavern.SetCurrentRecruit(tavern.Recruits[0].Id);
        tavern.BuyHero(tavern.Recruits[0].HirePriceSoft);
        int poorer = money.Value;
        Assert.True(poorer < rich);
        Assert.Single(wallet.PendingPayments);

        if (isHired) game.RunUntil(() => game.OnServer.Currencies.Get(CurrencyEnum.Soft) < rich);
        if (lost == "nothing") game.Settle();
        else game.CutAndReconnect();

        Assert.Equal(isHired ? (poorer, heroes + 1) : (rich, heroes), (money.Value, tavern.FreeHeroes.Count));
        Assert.Empty(wallet.PendingPayments);
        game.AssertSameAfterLogin();
    }

    [Fact]
    public void If_another_device_has_changed_a_stack_of_items_the_client_shows_the_new_number_after_a_reconnect()
    {
        using var game = TestClient.Play(seed => seed.Veteran().Give(Plate, 4));
        var shown = (IStackableItem)game.Get<IWarehouseModel>().Items.Single(item => item.Key == Plate);
        int count = shown.Count.Value;
        game.Connection.Responses.Hold();

        TestClient second = game.SecondDevice().LogIn();
        second.Get<IWarehouseModel>().DestroyItem(shown.Id);
        second.Settle();
        second.Quit();
        game.CutAndReconnect();

        Assert.Equal(count - 1, shown.Count.Value);
    }

    [Fact]
    public void If_resources_are_delivered_during_a_recycling_the_client_still_shows_the_correct_total()
    {
        using var game = TestClient.Play(seed =>
        {
            seed.Veteran().Set(ResourceEnum.Scrap, 0);
            seed.Player.ResourcesHolder.Resources[ResourceEnum.Scrap].SetCapacity(100_000, force: true);
            seed.Player.Manor.GetBuilding(ResourceEnum.Scrap).AddMaxWorkers(1);
            for (int i = 0; i < 200; i++) seed.GiveEquipment("weapon_loud_pistol");
        });
        IManorModel manor = game.Get<IManorModel>();
        manor.ResourcesInfoObjects.Single(building => building.ResourceType == ResourceEnum.Scrap).AddWorker();
        int connections = game.Connection.ConnectionAttempts;

        foreach (IItem pistol in game.Get<IWarehouseModel>().Items.Where(item => item.Key == "weapon_loud_pistol").ToArray())
        {
            Task recycled = game.Session.RecycleItem(pistol.Id, force: true);

            // The recycling and the delivery both change the amount of scrap at nearly the same time. The first message contains the total
            // amount, and the second one only the added amount.
            game.Host.Clock.Advance(manor.DeliveryTimer.Interval + TimeSpan.FromSeconds(1));
            manor.DeliveryTimerTick();

            // Changes a task directly after a request for the list of tasks. The list still contains the old progress, so the client must
            // apply the later message.
            game.Session.GetDailyQuestsInitData();
            IHero? novice = game.Tavern.FreeHeroes.FirstOrDefault(hero => hero.Level.Value == 1);
            if (novice is not null) game.Session.LevelUpHero(novice.Id);
            game.Await(recycled);
            game.Settle();

            float onServer = game.OnServer.ResourcesHolder.Resources[ResourceEnum.Scrap].Amount;
            Assert.Equal(onServer, manor.Resources[ResourceEnum.Scrap].Value, 0.01);
            var training = game.Get<IDailyQuestsModel>().Day.TaskList.Single(task => task.TaskTypeEnum == TaskTypeEnum.task_lvlup);
            int trained = game.Tavern.FreeHeroes.Count(hero => hero.Level.Value > 1);
            if (novice is not null && trained <= training.TaskTiers[^1].Difficulty) Assert.Equal(trained, training.Progress.Value);
        }

        Assert.Equal(connections, game.Connection.ConnectionAttempts);
        game.AssertSameAfterLogin();
    }

    [Fact]
    public void If_the_request_to_drive_home_does_not_reach_the_server_the_player_returns_to_the_map()
    {
        using TestClient game = MapActions.OnMap();
        game.DriveTo(MapActions.Cells[3]);
        game.DriveTo(MapActions.Home);

        game.Connection.Requests.Hold();
        game.Accept();
        game.RunUntil<DowntownState>();
        game.Connection.Cut();

        game.RunUntil<IConnectionLostState>();
        game.Get<IConnectionLostViewModel>().Reconnect();
        game.RunUntil<StayOnMapState>();
        Assert.Equal(["CommonScene", "MapScene"], game.Stage.Scenes.Loaded.Select(scene => scene.Name));
    }

    [Fact]
    public void If_the_map_could_not_be_created_the_player_can_load_the_game_again()
    {
        using TestClient game = MapActions.InTown();
        game.Host.ExpectError("locked");
        bool isLocked = true;
        game.Stage.Scenes.Define(SceneManager.MAP_SCENE_NAME, _ =>
        {
            if (isLocked) throw new IOException("Another program has locked a file");
        });

        game.Depart();
        game.RunUntil<IConnectionLostState>();
        isLocked = false;
        game.Get<IConnectionLostViewModel>().Reconnect();
        game.RunUntil<StayOnMapState>();
    }

    [Fact]
    public void After_a_restored_backup_the_quest_log_contains_no_quest_that_the_player_has_not_accepted_yet()
    {
        var story = QuestScript.Project("on town; talk yes; log news; talk bye; exit");
        story.Quests[0].AppearInLog = false;
        using var game = TestClient.Play(world: TestWorld.WithStory(story));
        SavedPlayer backup = new ServerRecord(game).Read();
        DrivingTests.Answer(game);
        Assert.Single(game.Get<IQuestManager>().Logs);

        game.SecondDevice().LogIn(backup);
        game.RunUntil<IConnectionLostState>();
        game.Get<IConnectionLostViewModel>().Reconnect();
        game.RunUntil(() => game.Place is ILaunchSuccedState);

        Assert.Empty(game.Get<IQuestManager>().Logs);
    }
}

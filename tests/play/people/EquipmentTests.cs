using Brassfold.Cinderlot.Model.Creatures.Hero;
using Brassfold.Cinderlot.Model.Fsm;
using Brassfold.Cinderlot.Model.Fsm.Downtown;
using Brassfold.Cinderlot.Model.Fsm.Tavern;
using Brassfold.Cinderlot.Model.Price;
using Brassfold.Cinderlot.ViewModel.Tavern;
using Brassfold.Cinderlot.ViewModel.Warehouse;

namespace Brassfold.Cinderlot.Tests.Play;

public sealed class EquipmentTests
{
    [Fact]
    public void After_300_random_clicks_in_the_equipment_window_client_and_server_agree_about_every_hero()
    {
        using var game = TestClient.Play(seed =>
        {
            seed.Veteran().Squad(level: 10);
            foreach (var row in seed.Stuff.Get<Lib.Storage.Maps.EquipmentCommonTable>())
                seed.GiveEquipment(row.Key).GiveEquipment(row.Key, RarityEnum.Rare);
            seed.Give("talisman_bath_duck").Give("talisman_lighter").Give("talisman_good_bone");
        });
        IEquipmentSelectViewModel selection = game.Get<IEquipmentSelectViewModel>();
        var random = new System.Random(12);
        int connections = game.Connection.ConnectionAttempts;

        int taps = 0;
        while (taps < 300)
        {
            IHeroInfoViewModel window = game.OpenHero(random.Next(4));
            IHeroEquipmentCellViewModel cell = window.EquipmentCells.Concat(window.TalismanCells).ElementAt(random.Next(6));
            if (cell.EquipmentViewModel.Value is { } worn) worn.OnClick();
            else cell.EmptyCellClicked();

            for (; selection.IsActive.Value; taps++)
            {
                switch (random.Next(5))
                {
                    case 0: selection.EquipBest(); break;
                    case 1: selection.CurrentItem.Value?.OnClick(); break;
                    case 2: selection.Back(); break;
                    default: selection.ItemsForDisplay.ElementAtOrDefault(random.Next(selection.ItemsForDisplay.Count))?.OnClick(); break;
                }
            }

            window.Leave();
        }

        game.GoBack();
        game.Settle();
        Assert.Contains(game.Tavern.FreeHeroes, hero => hero.Equipment.Count > 1);
        Assert.Equal(game.OnServer.Heroes.Select(hero => hero.PowerValue), game.Tavern.FreeHeroes.Select(hero => hero.Power.Value));

        var field = new TestBattle(game);
        Assert.True(field.Attack("squad_ridgebacks_all").Fight());
        field.Leave();
        Assert.Equal(connections, game.Connection.ConnectionAttempts);
        game.AssertSameAfterLogin();
    }

    [Fact]
    public void A_hero_cannot_wear_two_items_of_the_same_type_but_can_replace_one_by_the_other()
    {
        using var game = TestClient.Play(seed => seed.Veteran().FillTavern(5)
            .GiveEquipment("jewelry_slow_watch").GiveEquipment("jewelry_slow_watch", RarityEnum.Epic));
        List<string> toasts = game.WatchToasts();
        IEquipmentSelectViewModel selection = game.Get<IEquipmentSelectViewModel>();
        IHeroInfoViewModel window = game.OpenHero(4);
        window.EquipmentCells[1].EmptyCellClicked();
        selection.EquipFirstItem();
        decimal promised =
            window.CurrentHero.Value!.Power.Value + ((IStatAndPowerItemViewModel)selection.ItemsForDisplay.Single()).PowerDifference;
        selection.Back();

        window.EquipmentCells[2].EmptyCellClicked();
        selection.EquipFirstItem();
        Assert.Null(selection.CurrentItem.Value);

        // The hero already wears a watch, and two are not allowed. The better watch can therefore only replace the first one.
        selection.EquipBest();
        Assert.Equal((RarityEnum.Epic, promised), (selection.CurrentItem.Value!.Rarity, window.CurrentHero.Value.Power.Value));
        selection.EquipBest();
        Assert.Equal(["tavern_equipmentselect_text_equipsametypes", "tavern_equipmentselect_text_nomatchingitems"], toasts);
        game.AssertSameAfterLogin();
    }

    [Fact]
    public void The_first_weapon_of_a_hero_is_not_marked_as_new_in_the_warehouse()
    {
        using var game = TestClient.Play(seed => seed.Veteran().Squad(level: 1));
        game.OpenHero(0).EquipmentCells[0].EquipmentViewModel.Value!.OnClick();
        game.Get<IEquipmentSelectViewModel>().CurrentItem.Value!.OnClick();

        IWarehouseViewModel warehouse = game.Get<IWarehouseViewModel>();
        warehouse.OpenEquipmentTab();
        Assert.False(Assert.Single(warehouse.CurrentItems).NewNotification!.Value.Value);
    }

    [Fact]
    public void The_equipment_of_a_dismissed_hero_is_not_marked_as_new_in_the_warehouse()
    {
        using var game = TestClient.Play(seed => seed.Veteran().NamedHeroes());
        game.Enter(DowntownState.OpenBar);
        game.Get<ITavernViewModel>().DismissHero(game.Tavern.FreeHeroes.First(hero => hero.Name == "Linden"));
        game.Accept();
        game.Settle();

        IWarehouseViewModel warehouse = game.Get<IWarehouseViewModel>();
        warehouse.OpenEquipmentTab();
        Assert.NotEmpty(warehouse.CurrentItems);
        Assert.DoesNotContain(warehouse.CurrentItems, item => item.NewNotification!.Value.Value);
    }

    [Fact]
    public void If_a_hero_is_dismissed_while_the_warehouse_is_full_the_player_can_buy_space_for_the_equipment()
    {
        using var game = TestClient.Play(seed =>
        {
            seed.Veteran().FillTavern(5);
            for (int i = 0; i <= seed.Player.Inventory.EquipmentInventory.Capacity; i++) seed.GiveEquipment("armor_road_vest");
        });
        IHeroInfoViewModel window = game.OpenHero(4);
        window.EquipmentCells[0].EmptyCellClicked();
        game.Get<IEquipmentSelectViewModel>().EquipBest();
        game.GoBack();
        window.Leave();

        game.Get<ITavernViewModel>().DismissHero(game.Tavern.FreeHeroes[4]);
        Assert.IsType<DissmisHeroTavernAndExpandInventoryDialogueState>(game.Window);
        game.Get<IMessageWithPriceModel>().Accept();
        game.Settle();

        Assert.Equal(4, game.Tavern.FreeHeroes.Count);
        Assert.Empty(game.Get<IWalletIntrenal>().PendingPayments);
        game.AssertSameAfterLogin();
    }

    [Fact]
    public void The_warehouse_space_offered_after_two_quick_dismissals_is_enough_for_the_equipment_of_both_heroes()
    {
        // The heroes Linden and Cricket together wear seven pieces of equipment.
        using var game = TestClient.Play(seed =>
        {
            seed.Veteran().NamedHeroes();
            for (int i = 4; i < seed.Player.Inventory.EquipmentInventory.Capacity; i++) seed.GiveEquipment("armor_road_vest");
        });
        game.Enter(DowntownState.OpenBar);
        ITavernViewModel hall = game.Get<ITavernViewModel>();
        int heroes = game.Tavern.FreeHeroes.Count;

        hall.DismissHero(game.Tavern.FreeHeroes.First(hero => hero.Name == "Linden"));
        game.Accept();
        hall.DismissHero(game.Tavern.FreeHeroes.First(hero => hero.Name == "Cricket"));
        Assert.IsType<DissmisHeroTavernAndExpandInventoryDialogueState>(game.Window);
        game.AgreeToPay();
        game.Settle();

        Assert.Equal(heroes - 2, game.Tavern.FreeHeroes.Count);
        game.AssertSameAfterLogin();
    }

    [Fact]
    public void Warehouse_space_for_a_second_dismissed_hero_is_offered_only_when_the_space_for_the_first_has_been_added()
    {
        using var game = TestClient.Play(seed =>
        {
            seed.Veteran().NamedHeroes();
            for (int i = 0; i < seed.Player.Inventory.EquipmentInventory.Capacity; i++) seed.GiveEquipment("armor_road_vest");
        });
        game.Enter(DowntownState.OpenBar);
        ITavernViewModel hall = game.Get<ITavernViewModel>();
        IHero second = game.Tavern.FreeHeroes.First(hero => hero.Name == "Cricket");

        hall.DismissHero(game.Tavern.FreeHeroes.First(hero => hero.Name == "Linden"));
        game.AgreeToPay();
        hall.DismissHero(second);
        Assert.IsType<TavernEntryState>(game.Window);

        game.Settle();
        hall.DismissHero(second);
        Assert.IsType<DismissHeroDialogState>(game.Window);
    }
}

using System.Text.RegularExpressions;
using Brassfold.Cinderlot.Lib.Storage;
using Brassfold.Cinderlot.Model.Analytics;
using Brassfold.Cinderlot.Model.Fsm;
using Brassfold.Cinderlot.Model.Fsm.ItemInfo;
using Brassfold.Cinderlot.Model.Fsm.Reward;
using Brassfold.Cinderlot.Model.Fsm.Warehouse;
using Brassfold.Cinderlot.Model.Items;
using Brassfold.Cinderlot.Model.Price;
using Brassfold.Cinderlot.Model.Reward;
using Brassfold.Cinderlot.Model.Warehouse;
using Brassfold.Cinderlot.ViewModel.DropInfo;
using Brassfold.Cinderlot.ViewModel.Expedition;
using Brassfold.Cinderlot.ViewModel.Shop;
using Brassfold.Cinderlot.ViewModel.Warehouse;
using Brassfold.Cinderlot.ViewModel.Workshop.UpgradePopup;
using static Brassfold.Cinderlot.Tests.Play.WarehouseActions;
using ItemInfoState = Brassfold.Cinderlot.Model.Fsm.Warehouse.ItemInfoState;

namespace Brassfold.Cinderlot.Tests.Play;

public sealed class WarehouseTests
{
    private const string Contract = "contract_rare";

    [Fact]
    public void Screens_that_are_created_after_the_login_show_all_items_and_prices()
    {
        using var game = TestClient.Play(seed => seed.Veteran().Give(Plate, 3).Give(StrengthMod, 2).GiveEquipment(Rifle));
        INestedStateMachine windows = game.Get<INestedStateMachine>();
        using var grid = new WarehouseViewModel(game.Warehouse, game.Get<ISortingModel>(), windows, game.Get<INewNotificationProvider>());

        var general = game.OnServer.Inventory.GeneralInventory;
        Assert.Contains(grid.CurrentItems, cell => cell.Key == Plate);
        Assert.Equal(general.Items.Select(item => item.Id).Order(), grid.CurrentItems.Select(cell => cell.Id).Order());
        Assert.Equal((general.Count, general.Capacity), (grid.Count.Value, grid.Capacity.Value));
        grid.OpenEquipmentTab();
        Assert.Equal("warehouse_subcategory_label_weapon", Assert.Single(grid.CurrentItems).CategoryKey);
        Assert.NotEmpty(game.Get<IWorkshopUpgradeWindowViewModel>().UpgradePrice.PriceUnits);
        IRefreshPanelViewModel refill = game.Get<IRefreshPanelViewModel>();
        Assert.All(
            [
                game.Get<IGarageViewModel>().NewCarCost, game.Board.ForceRefreshPrice, game.Board.UnlockSlotPrice,
                refill.SoftRefreshPrice, refill.HardRefreshPrice,
            ],
            label => Assert.NotEmpty(label.Price.Value!.PriceUnits));
        game.AssertSameAfterLogin();
    }

    [Fact]
    public void The_price_of_warehouse_space_is_deducted_immediately_and_the_space_is_added_when_the_server_responds()
    {
        using var game = TestClient.Play(seed => seed.Veteran());
        IWarehouseViewModel grid = game.OpenWarehouse(InventoryState.Equipment);
        int money = game.Balance(CurrencyEnum.Hard);
        int room = grid.Capacity.Value;

        grid.DoExpandAction();
        game.Get<IMessageWithPriceModel>().Accept();
        Assert.True(game.Balance(CurrencyEnum.Hard) < money);
        Assert.Equal(room, grid.Capacity.Value);

        game.Settle();
        Assert.Equal(room + game.Warehouse.ExpandInventoryItemsHolderCapacityAmount.Value, grid.Capacity.Value);
        Assert.Empty(game.Get<IWalletIntrenal>().PendingPayments);
        game.AssertSameAfterLogin();
    }

    [Fact]
    public void Locked_items_are_not_recycled_when_the_player_recycles_all_items_of_a_rarity()
    {
        using var game = TestClient.Play(seed =>
        {
            seed.Veteran().GiveEquipment(Rifle).GiveEquipment(Rifle).GiveEquipment(Rifle, RarityEnum.Uncommon);
            seed.Set(ResourceEnum.Scrap, seed.Player.ResourcesHolder.Resources[ResourceEnum.Scrap].Capacity - 30);
        });
        game.OpenItem(Rifle).LockButtonClick();
        game.Settle();
        game.GoBack();
        game.Get<IWarehouseViewModel>().DoRightButtonAction();
        IRecycleByRarityWindowViewModel rarities = game.Get<IRecycleByRarityWindowViewModel>();

        rarities.Recycle(RarityEnum.Common);
        game.Warehouse.ExpandEquipmentInventoryCapacity();
        game.Settle();
        Assert.Equal(
            [(RarityEnum.Common, true), (RarityEnum.Uncommon, false)],
            game.Warehouse.Items.OfType<IEquipmentItem>().Select(piece => (piece.Rarity, piece.IsLocked.Value)));

        List<string> toasts = game.WatchToasts();
        rarities.Recycle(RarityEnum.Common);
        Assert.Equal(["warehouse_bulkdissasemble_nothing"], toasts);

        rarities.Recycle(RarityEnum.Uncommon);
        game.Settle();
        Assert.IsType<NotEnoughSpaceForRecycleDialogueState>(game.Window);
        game.GoBack();
        game.GoBack();

        game.OpenItem(Rifle);
        game.Settle();
        Assert.IsType<ItemInfoState>(game.Window);
        game.AssertSameAfterLogin();
    }

    [Fact]
    public void If_the_player_pays_for_something_while_an_item_is_being_recycled_the_balance_is_correct_afterwards()
    {
        IStuff roomForCoins =
            TestWorld.EditedWithoutStory(("ShopServices.csv", table => Regex.Replace(table, @"(storageupgrade,\d+,\d+),Hard", "$1,Soft")));
        using var game = TestClient.Play(seed => seed.Veteran().Give(Contract), roomForCoins);
        game.OpenItem(Contract);

        game.PressAction("disassemble_contractitem");
        game.Accept();
        game.Warehouse.ExpandGeneralInventoryCapacity();
        game.Settle();

        // The item window cannot open again after the reward, because the player has recycled his last contract.
        Assert.IsType<RewardState>(game.Window);
        game.Get<IRewardModel>().TakeButtonPressed();
        Assert.IsType<WarehouseEntryState>(game.Window);
        game.AssertSameAfterLogin();
    }

    [Fact]
    public void Analytics_report_how_much_a_recycling_has_added_and_not_the_new_total_of_the_resource()
    {
        var analytics = new BrokenAnalytics();
        using var game = TestClient.Play(
            seed => seed.Veteran().Set(CurrencyEnum.Soft, 5000).Set(ResourceEnum.Scrap, 50).Give(Contract).GiveEquipment(Rifle),
            world: null,
            Installer.Of(services => services.BindInstance<IOxmireAnalytics>(analytics)));

        int coins = Recycle(Contract).AddedCurrencies![CurrencyEnum.Soft];
        float scrap = Recycle(Rifle).AddedResources![ResourceEnum.Scrap];

        Assert.Contains($"soft salvage {coins}", analytics.ReportsOf("EconomyPlayerGetCurrency"));
        Assert.Contains($"scrap salvage {scrap}", analytics.ReportsOf("EconomyPlayerGetResource"));

        RecycleResult Recycle(string key) =>
            game.Await(game.Session.RecycleItem(game.Warehouse.Items.Single(item => item.Key == key).Id, force: true));
    }

    [Theory]
    [InlineData(0f, typeof(WarehouseEntryState))]
    [InlineData(0.5f, typeof(WarehouseEntryState))]
    [InlineData(5f, typeof(RewardState))]
    public void If_the_storages_have_too_little_space_an_item_is_recycled_only_after_a_confirmation(float room, Type next)
    {
        using var game = TestClient.Play(seed => seed.Veteran().GiveEquipment(Rifle)
            .Set(ResourceEnum.Scrap, seed.Player.ResourcesHolder.Resources[ResourceEnum.Scrap].Capacity - room));
        game.OpenItem(Rifle);

        game.PressAction("disassemble");
        game.Settle();
        Assert.Equal(1, game.Warehouse.Peek(Rifle));
        game.Accept();
        game.Settle();

        Assert.Equal(0, game.Warehouse.Peek(Rifle));
        Assert.IsType(next, game.Window);
        game.AssertSameAfterLogin();
    }

    [Fact]
    public void Recycling_by_rarity_asks_for_a_confirmation_before_it_includes_the_best_equipment()
    {
        using var game = TestClient.Play(seed => seed.Veteran().GiveEquipment(Rifle).GiveEquipment(Rifle, RarityEnum.Epic)
            .Set(ResourceEnum.Scrap, 0).Set(ResourceEnum.Parts, 0).Set(ResourceEnum.ElectronicParts, 0));
        game.OpenWarehouse(InventoryState.Equipment).DoRightButtonAction();
        IRecycleByRarityWindowViewModel rarities = game.Get<IRecycleByRarityWindowViewModel>();

        rarities.Recycle(RarityEnum.Legendary);
        game.Settle();
        Assert.IsType<ValuableLossDialogueState>(game.Window);
        game.GoBack();
        Assert.Equal(2, game.Warehouse.Peek(Rifle));

        rarities.Recycle(RarityEnum.Rare);
        game.Settle();
        Assert.IsType<RecycleByRarityState>(game.Window);
        Assert.Equal(1, game.Warehouse.Peek(Rifle));

        rarities.Recycle(RarityEnum.Epic);
        game.Accept();
        game.Settle();
        Assert.Equal(0, game.Warehouse.Peek(Rifle));
        Assert.IsType<RecycleByRarityState>(game.Window);
        game.AssertSameAfterLogin();
    }

    [Theory]
    [InlineData(RarityEnum.Rare, false)]
    [InlineData(RarityEnum.Epic, true)]
    public void A_precious_item_is_recycled_only_after_a_confirmation(RarityEnum rarity, bool needsConfirmation)
    {
        using var game = TestClient.Play(seed => seed.Veteran().GiveEquipment(Rifle, rarity).Set(ResourceEnum.Scrap, 0));
        game.OpenItem(Rifle);

        if (needsConfirmation)
        {
            game.PressAction("disassemble");
            game.GoBack();
            game.Settle();
            Assert.Equal(1, game.Warehouse.Peek(Rifle));
        }

        game.PressAction("disassemble");
        if (needsConfirmation) game.Accept();
        game.Settle();
        Assert.Equal(0, game.Warehouse.Peek(Rifle));
        game.AssertSameAfterLogin();
    }

    [Theory]
    [InlineData(0.5f, 0)]
    [InlineData(5f, 1)]
    public void Recycling_by_rarity_shows_a_message_about_new_resources_only_if_the_storages_had_space(float room, int toastCount)
    {
        using var game = TestClient.Play(seed => seed.Veteran().GiveEquipment(Rifle)
            .Set(ResourceEnum.Scrap, seed.Player.ResourcesHolder.Resources[ResourceEnum.Scrap].Capacity - room));
        List<string> toasts = game.WatchToasts();
        game.OpenWarehouse(InventoryState.Equipment).DoRightButtonAction();

        game.Get<IRecycleByRarityWindowViewModel>().Recycle(RarityEnum.Common);
        game.Settle();
        game.Accept();
        game.Settle();

        Assert.Equal((0, toastCount), (game.Warehouse.Peek(Rifle), toasts.Count));
    }

    [Fact]
    public void An_item_that_is_being_recycled_can_be_neither_locked_nor_reforged()
    {
        using var game = TestClient.Play(seed => seed.Veteran().Set(ResourceEnum.Scrap, 0).GiveEquipment(Rifle));
        IWarehouseItemInfoWindowViewModel window = game.OpenItem(Rifle);

        game.PressAction("disassemble");
        window.LockButtonClick();
        game.PressAction("reroll");
        Assert.IsType<ItemInfoState>(game.Window);
        game.Settle();

        Assert.Equal(0, game.Warehouse.Peek(Rifle));
        game.AssertSameAfterLogin();
    }

    [Fact]
    public void An_item_that_is_being_locked_cannot_be_recycled()
    {
        using var game = TestClient.Play(seed => seed.Veteran().Set(ResourceEnum.Scrap, 0).GiveEquipment(Rifle));
        IWarehouseItemInfoWindowViewModel window = game.OpenItem(Rifle);

        window.LockButtonClick();
        game.PressAction("disassemble");
        game.Settle();

        Assert.Equal(1, game.Warehouse.Peek(Rifle));
        window.LockButtonClick();
        game.Settle();
        game.PressAction("disassemble");
        game.Settle();
        Assert.Equal(0, game.Warehouse.Peek(Rifle));
    }

    [Fact]
    public void The_window_of_an_item_closes_when_the_item_is_destroyed()
    {
        using var game = TestClient.Play(seed => seed.Veteran().Give(Plate));
        IWarehouseItemInfoWindowViewModel window = game.OpenItem(Plate);

        game.Warehouse.DestroyItem(window.Item.Value!.Id);
        game.Settle();

        Assert.IsType<WarehouseEntryState>(game.Window);
    }

    [Fact]
    public void In_the_discard_mode_a_click_destroys_one_unit_and_a_long_click_the_whole_stack()
    {
        using var game = TestClient.Play(seed => seed.Veteran().Give(Plate, 5));
        IWarehouseViewModel grid = game.OpenWarehouse();
        IInventoryItemViewModel cell = grid.CurrentItems.Single(held => held.Key == Plate);
        grid.DoRightButtonAction();

        cell.OnClick();
        cell.OnClick();
        cell.OnHoldBegin();
        game.Advance(TimeSpan.FromSeconds(2));
        Assert.Equal(4, game.Warehouse.Peek(Plate));
        cell.OnHold();
        game.Settle();
        Assert.DoesNotContain(cell, grid.CurrentItems);

        game.GoBack();
        Assert.False(grid.IsRightButtonModeEnabled.Value);
        game.AssertSameAfterLogin();
    }

    [Fact]
    public void The_warehouse_shows_the_same_items_as_the_server_after_responses_were_lost()
    {
        using var game = TestClient.Play(seed => seed.Veteran().Give(Plate, 5).GiveEquipment(Rifle));
        var plates = (IStackableItem)game.Warehouse.Items.Single(item => item.Key == Plate);
        var rifle = (ILockableItem)game.Warehouse.Items.Single(item => item.Key == Rifle);

        game.Connection.Responses.Hold();
        game.Warehouse.DestroyItem(plates.Id);
        game.Warehouse.Lock(rifle);
        game.RunUntil(() => game.OnServer.Inventory.Get(rifle.Id) is Lib.Model.EquipmentItem { IsLocked: true });
        game.Connection.Cut();
        game.Connection.Responses.Release();
        game.RunUntil(() => rifle.IsLocked.Value);
        game.Settle();

        Assert.Equal((4, true), (game.Warehouse.Peek(Plate), game.Warehouse.CanRecycle.Value));
        game.AssertSameAfterLogin();
    }

    [Theory]
    [InlineData(true, true)]
    [InlineData(true, false)]
    [InlineData(false, true)]
    [InlineData(false, false)]
    public void The_player_can_recycle_items_again_after_the_connection_was_lost_during_a_recycling(bool byRarity, bool hasServerReceived)
    {
        using var game = TestClient.Play(seed =>
        {
            seed.Veteran().Give(DexterityMod, 3).Give(StrengthMod, 2);
            seed.GiveEquipment(Rifle).GiveEquipment(Rifle).GiveEquipment(Rifle, RarityEnum.Uncommon);
            foreach (ResourceEnum resource in seed.Player.Manor.Buildings.Keys) seed.Set(resource, 0);
        });
        ulong doomed = game.Warehouse.Items.First(item => item.Key == (byRarity ? Rifle : DexterityMod)).Id;
        long receivedBefore = game.Connection.Responses.Bytes;
        (hasServerReceived ? game.Connection.Responses : game.Connection.Requests).Hold();
        Recycle(RarityEnum.Common, DexterityMod);
        Assert.False(game.Warehouse.CanRecycle.Value);
        game.RunUntil(() => !hasServerReceived || (game.Connection.Responses.Bytes > receivedBefore && IsGone()));

        game.CutAndReconnect();

        Assert.Equal(hasServerReceived ? (byRarity ? 1 : 0) : 3, game.Warehouse.Peek(byRarity ? Rifle : DexterityMod));
        while (game.Window is not WarehouseEntryState) game.GoBack();
        Recycle(RarityEnum.Uncommon, StrengthMod);
        game.Settle();
        Assert.Equal(0, game.Warehouse.Peek(byRarity ? Rifle : StrengthMod));
        game.AssertSameAfterLogin();

        bool IsGone() => game.OnServer.Inventory is var held
            && held.GeneralInventory.Items.Concat(held.EquipmentInventory.Items).All(item => item.Id != doomed);

        void Recycle(RarityEnum upTo, string stack)
        {
            if (byRarity)
            {
                game.OpenWarehouse(InventoryState.Equipment).DoRightButtonAction();
                game.Get<IRecycleByRarityWindowViewModel>().Recycle(upTo);
            }
            else
            {
                game.OpenItem(stack);
                game.PressAction("disassemble_many");
            }
        }
    }

    [Fact]
    public void Escape_closes_the_windows_about_the_contents_of_a_chest_one_by_one()
    {
        using var game = TestClient.Play(seed => seed.Veteran().Give("chest_gavels_own"));
        IWarehouseItemInfoWindowViewModel chest = game.OpenItem("chest_gavels_own");
        Assert.NotEmpty(chest.ValuableDrop.Value!);

        chest.DropInfoButtonClick();
        IReadOnlyList<IDropPoolViewModel> pools = game.Get<IDropInfoWindowViewModel>().ChestDropInfo.Value!.DropPools;
        Assert.Equal(5, pools.Count);
        foreach (ItemDropInfoCellContentViewModel drop in pools.SelectMany(pool => pool.Pool).Cast<ItemDropInfoCellContentViewModel>())
        {
            drop.OnClick();
            Assert.Equal(drop.NameKey, game.Get<IItemDropInfoWindowViewModel>().Item.Value!.NameKey);
            game.GoBack();
            Assert.IsType<DropInfoState>(game.Window);
        }

        game.GoBack();
        Assert.IsType<ItemInfoState>(game.Window);
    }

    [Theory]
    [InlineData(-1, 1, 0)] // the new item fills the warehouse exactly
    [InlineData(-2, 5, 1)]
    [InlineData(5, 1, 1)] // the warehouse already contains more than its capacity
    [InlineData(5, 0, 0)]
    [InlineData(0, 11, 2)]
    public void The_calculated_number_of_warehouse_expansions_makes_enough_space_for_all_new_items(
        int heldOverCapacity, int arriving, int expansions)
    {
        var warehouse = new WarehouseModel(null!, null!, null!, null!, null!);
        warehouse.SetStartData(equipmentCapacity: 0, generalCapacity: 50, new Price([]), expansionAmount: 10);
        warehouse.AddItem(new CraftItem(1, Plate, weight: 1, RarityEnum.Common, 50 + heldOverCapacity));

        var need = warehouse.GetRequirededCapacityUpgrades([new CraftItem(2, Plate, weight: 1, RarityEnum.Common, arriving)]);

        Assert.Equal(expansions, need.GetValueOrDefault(InventoryState.General));
        Assert.DoesNotContain(InventoryState.Equipment, need.Keys);
    }
}

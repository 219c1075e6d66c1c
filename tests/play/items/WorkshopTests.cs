using Brassfold.Cinderlot.Model.Analytics;
using Brassfold.Cinderlot.Model.Client;
using Brassfold.Cinderlot.Model.Fsm.Downtown;
using Brassfold.Cinderlot.Model.Fsm.Workshop;
using Brassfold.Cinderlot.Model.Items;
using Brassfold.Cinderlot.Model.Manor;
using Brassfold.Cinderlot.Model.Price;
using Brassfold.Cinderlot.Model.Workshop;
using Brassfold.Cinderlot.ViewModel;
using Brassfold.Cinderlot.ViewModel.Stats;
using Brassfold.Cinderlot.ViewModel.Workshop;
using Brassfold.Cinderlot.ViewModel.Workshop.EquipmentCraftPopup;
using Brassfold.Cinderlot.ViewModel.Workshop.ItemCraftPopup;
using Brassfold.Cinderlot.ViewModel.Workshop.ModSelectPopup;
using Brassfold.Cinderlot.ViewModel.Workshop.UpgradePopup;
using static Brassfold.Cinderlot.Tests.Play.WarehouseActions;

namespace Brassfold.Cinderlot.Tests.Play;

public sealed class WorkshopTests
{
    private const string Candles = "questitem_firework";
    private const string Crossbow = "blueprint_quiet_crossbow";
    private const string RandomMod = "mod_random_common";
    private const string RifleDesign = "design_second_hand_rifle";

    [Fact]
    public void Crafting_an_item_uses_only_the_mods_that_are_still_in_their_slots()
    {
        using TestClient game = OpenCraftWindow();
        IEquipmentCraftWindowViewModel bench = game.Get<IEquipmentCraftWindowViewModel>();
        ICraftResultWindowViewModel result = game.Get<ICraftResultWindowViewModel>();
        PutMod(game, slot: 0, DexterityMod);
        PutMod(game, slot: 1, StrengthMod);
        bench.SetNoMod(0);
        game.Settle();
        Assert.Equal(EquipmentCraftWindowTipMessage.EmptyModSlots, bench.Tip.Value.Key);

        bench.Craft();
        game.Settle();
        result.Repeat();
        Assert.Null(result.Item.Value);
        game.Settle();

        Assert.Equal([StrengthMod, StrengthMod], BuiltInMods(game));
        Assert.Equal((1, 0), (game.Warehouse.Peek(DexterityMod), game.Warehouse.Peek(StrengthMod)));
        Assert.NotNull(result.Item.Value);
        Assert.False(result.IsRepeatButtonInteractive.Value);
        game.AssertSameAfterLogin();
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_mod_that_returns_from_its_slot_is_not_marked_as_new_in_the_warehouse(bool closesWindow)
    {
        using TestClient game = OpenCraftWindow();
        INewNotificationProvider markers = game.Get<INewNotificationProvider>();
        markers.SetEntitiesDisplayed(game.Warehouse.Items);

        PutMod(game, slot: 0, DexterityMod);
        if (closesWindow) game.GoBack();
        else game.Get<IEquipmentCraftWindowViewModel>().SetNoMod(0);
        game.Settle();

        IItem mod = game.Warehouse.Items.Single(item => item.Key == DexterityMod);
        Assert.True(markers.GetEntities(NewNotificationEntityEnum.Item)[mod].Value > 0);
    }

    [Theory]
    [InlineData(StrengthMod)]
    [InlineData(RandomMod)]
    public void The_preview_of_a_mod_matches_its_effect_on_the_item(string mod)
    {
        using TestClient game = OpenCraftWindow();
        PutMod(game, slot: 0, mod);

        IStatIntervalBaseViewModel promised = Assert.Single(game.Get<IModInfoWindowViewModel>().PieceIntervals.Value!.StatIntervals);

        Assert.Contains(Show(promised), game.Get<IEquipmentCraftWindowViewModel>().Stats.Value!.Select(Show));

        static string Show(IStatIntervalBaseViewModel range) => UITextHelper.StatValueFormatter.Format(range);
    }

    [Fact]
    public void After_a_reconnect_the_mods_that_were_selected_for_crafting_are_in_the_warehouse_again()
    {
        using TestClient game = OpenCraftWindow();
        IEquipmentCraftWindowViewModel bench = game.Get<IEquipmentCraftWindowViewModel>();
        int plainStats = bench.Stats.Value!.Count;
        PutMod(game, slot: 0, StrengthMod);
        Assert.Equal(plainStats + 1, bench.Stats.Value!.Count);
        bench.SelectMod(1);

        game.CutAndReconnect();

        Assert.IsType<EquipmentCraftState>(game.Window);
        Assert.All(bench.Mods, slot => Assert.Null(slot.Value));
        Assert.Equal((2, plainStats), (game.Warehouse.Peek(StrengthMod), bench.Stats.Value!.Count));
        PutMod(game, slot: 0, DexterityMod);
        bench.Craft();
        game.Settle();
        Assert.Equal([DexterityMod], BuiltInMods(game));
        game.AssertSameAfterLogin();
    }

    [Fact]
    public void If_the_request_to_craft_an_item_is_lost_the_previous_item_is_not_shown_as_the_result()
    {
        using TestClient game = OpenCraftWindow();
        List<string> toasts = game.WatchToasts();
        ICraftResultWindowViewModel result = game.Get<ICraftResultWindowViewModel>();
        game.Get<IEquipmentCraftWindowViewModel>().Craft();
        game.Settle();
        result.ProcessingFinished();

        game.Connection.Requests.Hold();
        result.Repeat();
        game.CutAndReconnect();
        result.ProcessingFinished();

        Assert.Null(result.Item.Value);
        Assert.Single(toasts, "successful_craft_thing");
        game.AssertSameAfterLogin();
    }

    [Fact]
    public void Crafting_succeeds_even_if_the_client_shows_too_few_resources_when_the_response_arrives()
    {
        using TestClient game = OpenCraftWindow();
        IClientSession session = game.Session;
        game.Get<IEquipmentCraftWindowViewModel>().Craft();

        game.Get<IPlayerResourcesModel>().Subtract(ResourceEnum.Scrap, game.Stock(ResourceEnum.Scrap) - 0.5f);
        game.Settle();

        Assert.NotNull(game.Get<ICraftResultWindowViewModel>().Item.Value);
        Assert.Equal(0, game.Stock(ResourceEnum.Scrap));
        Assert.Same(session, game.Session);
    }

    [Fact]
    public void The_Escape_key_returns_reserved_mods_to_the_warehouse()
    {
        using TestClient game = OpenCraftWindow();
        PutMod(game, slot: 0, DexterityMod);

        game.GoBack();
        game.Settle();

        Assert.Equal(1, game.Warehouse.Peek(DexterityMod));
    }

    [Fact]
    public void A_quest_can_immediately_take_an_item_that_was_just_crafted()
    {
        using var game = TestClient.Play(
            seed => seed.Veteran(), MapActions.WithStory($"on town; on {Plate}>=1; take {Plate}=1; give Soft=5; exit"));
        IClientSession session = game.Session;
        Assert.Equal(0, game.Warehouse.Peek(Plate));
        game.OpenRecipes(DrawingTypeEnum.Material).OnReceiptClick("design_plate_common");

        game.Get<IItemCraftWindowViewModel>().Craft();
        game.Settle();

        Assert.Same(session, game.Session);
        Assert.Equal(QuestStateEnum.Complete, game.OnServer.Quests.Single().Info.State);
        Assert.Equal(0, game.Warehouse.Peek(Plate));
        game.AssertSameAfterLogin();
    }

    [Fact]
    public void A_recipe_that_the_story_removes_disappears_from_the_list()
    {
        const string Plan = "design_firework";
        using var game = TestClient.Play(
            seed => seed.Veteran(), MapActions.WithStory($"on town; teach {Plan}=1; on {Candles}>=1; take {Candles}=1; exit"));
        IDrawingsViewModel list = game.OpenRecipes(DrawingTypeEnum.Special);
        list.OnReceiptClick(Plan);

        game.Get<IItemCraftWindowViewModel>().Craft();
        game.Settle();
        game.Get<IItemCraftWindowViewModel>().Close();

        Assert.DoesNotContain(list.Receipts, recipe => recipe.Key == Plan);
        game.AssertSameAfterLogin();
    }

    [Theory]
    [InlineData("design_firework", 1)]
    [InlineData("design_medkit", 0)]
    public void The_celebration_of_a_quest_item_starts_only_if_the_window_still_shows_its_recipe(string shown, int celebrations)
    {
        using var game = TestClient.Play(seed => AddMaterials(seed.Veteran()), MapActions.WithStory("on town; teach design_firework=1; exit"));
        IItemCraftWindowViewModel window = game.Get<IItemCraftWindowViewModel>();
        int count = 0;
        window.OnQuestItemCrafted += _ => count++;
        IDrawingsViewModel list = game.OpenRecipes(DrawingTypeEnum.Special);
        list.OnReceiptClick("design_firework");

        game.Connection.Responses.Hold();
        window.Craft();
        window.Close();
        list.OnReceiptClick(shown);
        game.Connection.Responses.Release();
        game.Settle();

        Assert.Equal((1, celebrations), (game.Warehouse.Peek(Candles), count));
    }

    [Fact]
    public void Crafting_the_highest_possible_amount_fills_the_warehouse_and_further_clicks_send_no_request()
    {
        using var game = TestClient.Play(seed =>
        {
            var general = seed.Player.Inventory.GeneralInventory;
            seed.Veteran().Give(Plate, general.Capacity - general.Count - 3);
        });
        List<string> toasts = game.WatchToasts();
        game.OpenRecipes(DrawingTypeEnum.Material).OnReceiptClick("design_plate_common");
        IItemCraftWindowViewModel window = game.Get<IItemCraftWindowViewModel>();
        window.AmountField.SetAmount(99);
        Assert.Equal(3, window.QuantitySlider.Value.Value);

        window.CraftMax();
        game.Settle();
        window.Craft();

        Assert.True(window.IsCraftButtonInteractive.Value);
        Assert.Equal(["successful_craft_many_thing", "workshop_text_no_inventory_space"], toasts);
        Assert.Equal(game.Warehouse.GeneralInventoryCapacity.Value, game.Warehouse.GeneralInventoryCount.Value);
        game.AssertSameAfterLogin();
    }

    [Fact]
    public void If_the_warehouse_is_full_the_player_can_still_craft_items_that_need_no_additional_space()
    {
        using var game = TestClient.Play(seed =>
        {
            AddMaterials(seed.Veteran());
            var general = seed.Player.Inventory.GeneralInventory;
            seed.Give(Plate, general.Capacity - general.Count);
        });
        IItemCraftWindowViewModel window = game.Get<IItemCraftWindowViewModel>();
        game.Get<IWorkshopModel>().Upgrade();
        game.Settle();

        Make(DrawingTypeEnum.Special, "design_medkit");
        Assert.Equal(1, game.Warehouse.Peek("questitem_medkit"));
        Make(DrawingTypeEnum.Material, "design_plate_uncommon");
        Assert.Equal(1, game.Warehouse.Peek("material_plate_uncommon"));
        game.AssertSameAfterLogin();

        void Make(DrawingTypeEnum category, string design)
        {
            game.OpenRecipes(category).OnReceiptClick(design);
            window.Craft();
            game.Settle();
            window.Close();
            game.GoBack();
        }
    }

    [Fact]
    public void Analytics_report_the_crafted_material_but_not_the_materials_that_were_used_for_it()
    {
        var analytics = new BrokenAnalytics();
        using var game = TestClient.Play(
            seed => AddMaterials(seed.Veteran()).Give(Plate, 50),
            world: null,
            Installer.Of(services => services.BindInstance<IOxmireAnalytics>(analytics)));
        game.Get<IWorkshopModel>().Upgrade();
        game.Settle();

        game.Await(game.Session.CraftItem("design_plate_uncommon", 2));
        game.Await(game.Session.CraftItem("design_plate_uncommon", 1));

        Assert.Equal(
            ["craft material_plate_uncommon 2", "craft material_plate_uncommon 3"],
            analytics.ReportsOf("EconomyGetCraftMaterial"));
    }

    [Fact]
    public void When_the_blacksmith_gets_a_new_level_the_craft_window_shows_the_new_values()
    {
        using var game = TestClient.Play(
            seed => AddMaterials(seed.Veteran()).Give("material_blank_common").Player.Workshop.Blacksmith.SetExperience(399));
        IEquipmentCraftWindowViewModel bench = game.Get<IEquipmentCraftWindowViewModel>();
        game.OpenRecipes(DrawingTypeEnum.Weapon).OnReceiptClick(RifleDesign);
        game.Settle();
        string before = Values();

        bench.SelectMod(0);
        game.Get<IModSelectWindowViewModel>().ModPanels.SelectMany(panel => panel.ModReceipts)
            .First(recipe => !recipe.IsBlocked.Value).OnClick();
        game.Get<IModInfoWindowViewModel>().Action();
        game.Get<IItemCraftWindowViewModel>().Craft();
        game.Settle();
        while (game.Window is not EquipmentCraftState) game.GoBack();

        Assert.Equal(2, game.Get<IWorkshopModel>().BlacksmithLevel.Value);
        string shown = Values();
        Assert.NotEqual(before, shown);
        game.GoBack();
        game.Get<IDrawingsViewModel>().OnReceiptClick(RifleDesign);
        game.Settle();
        Assert.Equal(Values(), shown);

        string Values() => string.Join(' ', bench.Stats.Value!.Select(stat => $"{stat.Min.Value}-{stat.Max.Value}"));
    }

    [Fact]
    public void The_craft_window_does_not_show_the_values_of_the_previous_recipe()
    {
        using var game = TestClient.Play(seed => AddMaterials(seed.Veteran()));
        IEquipmentCraftWindowViewModel bench = game.Get<IEquipmentCraftWindowViewModel>();
        game.OpenRecipes(DrawingTypeEnum.Weapon).OnReceiptClick(RifleDesign);
        game.Settle();
        Assert.NotNull(bench.Stats.Value);
        game.GoBack();
        game.GoBack();

        game.OpenRecipes(DrawingTypeEnum.Armor).OnReceiptClick("design_road_vest");

        Assert.Null(bench.Stats.Value);
    }

    [Fact]
    public void The_player_sees_no_error_about_missing_resources_after_a_double_click_on_the_workshop_upgrade()
    {
        using var game = TestClient.Play(seed => AddMaterials(seed.Veteran()));
        List<string> toasts = game.WatchToasts();
        game.Enter(DowntownState.OpenWorkshop);
        game.Get<IMainViewModel>().ShowWorkshopUpgradeWindow();
        IWorkshopUpgradeWindowViewModel upgrade = game.Get<IWorkshopUpgradeWindowViewModel>();
        game.Get<IPlayerResourcesModel>().SetResources(ResourceEnum.Scrap, 300); // enough for one upgrade, but not for the next

        game.Connection.Responses.Hold();
        upgrade.UpgradeSuccess();
        Assert.False(upgrade.UpgradeButton.IsInteractive.Value);
        upgrade.UpgradeFailed();

        Assert.Empty(toasts);
    }

    [Fact]
    public void An_upgrade_of_the_workshop_unlocks_the_next_rarity_for_crafted_items()
    {
        using var game = TestClient.Play(seed => AddMaterials(seed.Veteran()));
        game.Enter(DowntownState.OpenWorkshop);
        game.Get<IMainViewModel>().ShowWorkshopUpgradeWindow();
        IWorkshopUpgradeWindowViewModel upgrade = game.Get<IWorkshopUpgradeWindowViewModel>();
        upgrade.UpgradeSuccess();
        upgrade.UpgradeSuccess();
        game.Settle();
        upgrade.Close();
        Assert.Equal(2, upgrade.CurrentLevel.Value);

        game.OpenRecipes(DrawingTypeEnum.Weapon).OnReceiptClick(RifleDesign);
        IEquipmentCraftWindowViewModel bench = game.Get<IEquipmentCraftWindowViewModel>();
        IRaritySelectWindowViewModel rarities = game.Get<IRaritySelectWindowViewModel>();
        string commonPrice = $"{bench.Price.Price}";
        bench.SelectRarity();
        rarities.SelectRarity(RarityEnum.Epic);
        Assert.IsType<RaritySelectState>(game.Window);
        Assert.True(rarities.RarityNewNotification.Value.Value);
        rarities.SelectRarity(RarityEnum.Uncommon);
        Assert.NotEqual(commonPrice, $"{bench.Price.Price}");

        bench.Craft();
        game.Settle();
        Assert.Equal(RarityEnum.Uncommon, game.Get<ICraftResultWindowViewModel>().Item.Value!.Rarity);
        game.CutAndReconnect();
        Assert.False(rarities.RarityNewNotification.Value.Value);
        Assert.Distinct(game.Get<IWorkshopModel>().Receipts.Select(recipe => recipe.Key));
        game.AssertSameAfterLogin();
    }

    [Fact]
    public void After_the_player_has_opened_a_recipe_it_is_no_longer_marked_as_new()
    {
        using var game = TestClient.Play(seed => seed.Veteran().Give(Crossbow).Give("blueprint_pistol"));
        foreach (DrawingTypeEnum category in Enum.GetValues<DrawingTypeEnum>())
        {
            IDrawingsViewModel list = game.OpenRecipes(category);
            IReadOnlyModelItem<bool> badge = game.Get<IHubViewModel>().NewNotifications[category].Value;
            Assert.Equal((category, true), (category, badge.Value));
            foreach (string key in list.Receipts.Select(recipe => recipe.Key).ToArray())
            {
                list.OnReceiptClick(key);
                game.GoBack();
            }

            game.Settle();
            Assert.Equal((category, false), (category, badge.Value));
            game.GoBack();
        }
    }

    [Fact]
    public void A_finished_car_upgrade_disappears_from_the_list()
    {
        using var game = TestClient.Play(seed => AddMaterials(seed.Veteran()));
        IDrawingsViewModel list = game.OpenRecipes(DrawingTypeEnum.Special);
        string first = list.Receipts.First(recipe => recipe.Product is ViewModel.Workshop.CarUpgradeProduct).Key;

        list.OnReceiptClick(first);
        game.Await(game.Get<IUpgradeCarWindowModel>().Craft());

        Assert.DoesNotContain(first, list.Receipts.Select(recipe => recipe.Key));
        game.AssertSameAfterLogin();
    }

    [Fact]
    public void The_crafting_window_shows_the_new_price_if_the_server_sends_a_recipe_again_with_another_price()
    {
        using var game = TestClient.Play(seed => AddMaterials(seed.Veteran()));
        // Uses the last recipe, because it keeps its position in the list when its price changes.
        string last = game.OpenRecipes(DrawingTypeEnum.Material).Receipts[^1].Key;
        game.GoBack();

        Model.Workshop.IReceipt old = game.Get<IWorkshopModel>().Receipts.First(recipe => recipe.Key == last);
        var dearer = new Model.Workshop.Receipt(last, old.Product, Price.InHardCurrency(7), modsAmount: 0, unlocked: true);
        game.Get<IWorkshopModelInternal>().AddRangeDrawings([new Drawing(dearer, RarityEnum.None)]);
        game.OpenRecipes(DrawingTypeEnum.Material).OnReceiptClick(last);

        Assert.Equal(dearer.Price, game.Get<IItemCraftWindowViewModel>().Price.Price.Value);
    }

    private static Seed AddMaterials(Seed seed)
    {
        foreach (ResourceEnum resource in seed.Player.ResourcesHolder.Resources.Keys.ToArray()) seed.Set(resource, 10_000);
        foreach (string material in new[] { Plate, "material_barrel_common", "material_barrel_uncommon" }) seed.Give(material, 6);
        return seed;
    }

    /// <summary>Starts a game with the craft window of a blueprint that has three mod slots.</summary>
    private static TestClient OpenCraftWindow()
    {
        var game = TestClient.Play(seed =>
            AddMaterials(seed.Veteran()).Give(Crossbow, 3).Give(StrengthMod, 2).Give(DexterityMod).Give(RandomMod));
        game.OpenRecipes(DrawingTypeEnum.Blueprint).OnReceiptClick(Crossbow);
        game.Settle();
        return game;
    }

    private static void PutMod(TestClient game, int slot, string key)
    {
        game.Get<IEquipmentCraftWindowViewModel>().SelectMod(slot);
        game.Get<IModSelectWindowViewModel>().ModPanels.SelectMany(panel => panel.MultistackModItems)
            .Single(mod => mod.ItemKey == key).OnClick();
        game.Get<IModInfoWindowViewModel>().Action();
        game.Settle();
    }

    private static IEnumerable<string> BuiltInMods(TestClient game) =>
        game.Warehouse.Items.OfType<IEquipmentItem>().SelectMany(piece => piece.Affixes).Select(affix => affix.Source);
}

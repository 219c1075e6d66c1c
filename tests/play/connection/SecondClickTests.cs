using Brassfold.Cinderlot.Model.Client;
using Brassfold.Cinderlot.Model.Fsm;
using Brassfold.Cinderlot.Model.Fsm.Avanpost.Missions;
using Brassfold.Cinderlot.Model.Fsm.Downtown;
using Brassfold.Cinderlot.Model.Fsm.Expedition;
using Brassfold.Cinderlot.Model.Fsm.Tavern;
using Brassfold.Cinderlot.Model.Fsm.Warehouse;
using Brassfold.Cinderlot.Model.Fsm.Workshop;
using Brassfold.Cinderlot.Model.Items;
using Brassfold.Cinderlot.Model.Price;
using Brassfold.Cinderlot.Model.Workshop;
using Brassfold.Cinderlot.ViewModel.Avanpost;
using Brassfold.Cinderlot.ViewModel.Expedition;
using Brassfold.Cinderlot.ViewModel.Map;
using Brassfold.Cinderlot.ViewModel.Tavern;
using Brassfold.Cinderlot.ViewModel.Warehouse;
using Brassfold.Cinderlot.ViewModel.Workshop;
using Brassfold.Cinderlot.ViewModel.Workshop.EquipmentCraftPopup;
using Brassfold.Cinderlot.ViewModel.Workshop.ItemCraftPopup;
using static Brassfold.Cinderlot.Tests.Play.WarehouseActions;

namespace Brassfold.Cinderlot.Tests.Play;

/// <summary>
/// Tests repeated clicks before the response to the first click has arrived. They must not send a call that the server rejects, because the
/// player would lose the connection.
/// </summary>
public sealed class SecondClickTests
{
    [Fact]
    public void Money_that_is_reserved_for_an_upgrade_cannot_be_used_to_hire_a_hero()
    {
        using var game = TestClient.Play(seed => seed.Veteran().FillTavern(4).Set(CurrencyEnum.Soft, 300));
        List<string> toasts = game.WatchToasts();
        game.Enter(DowntownState.OpenBar);

        ClickBeforeResponse(game, () =>
        {
            game.Get<ITavernViewModel>().ShowUpgradeDialog();
            game.Get<ITavernUpgradeViewModel>().UpgradeSuccess();
            game.GoBack();
            game.Get<ITavernViewModel>().ShowAvailableMercenaries();
            ITavernRecrutingViewModel offers = game.Get<ITavernRecrutingViewModel>();
            offers.HireRecruit(offers.Recruits[0].Id);
            game.Get<IHirePopupViewModel>().PurchaseForSoft();
        });

        Assert.Equal(["not_enough_resources"], toasts);
        Assert.Equal((2, 0), (game.Tavern.Level.Value, game.Balance(CurrencyEnum.Soft)));
        game.AssertSameAfterLogin();
    }

    [Theory]
    [InlineData(CurrencyEnum.Soft)]
    [InlineData(CurrencyEnum.Hard)]
    public void If_a_player_hires_a_hero_with_the_last_money_a_second_click_shows_no_error(CurrencyEnum currency)
    {
        using var game = TestClient.Play(seed => seed.Veteran().FillTavern(4));
        List<string> toasts = game.WatchToasts();
        ITavernRecrutingViewModel offers = game.OpenRecruits();
        IHirePopupViewModel window = game.Get<IHirePopupViewModel>();
        offers.HireRecruit(offers.Recruits[0].Id);
        bool isSoft = currency == CurrencyEnum.Soft;
        var price = isSoft ? window.Recruit.Value!.HirePriceSoft : window.Recruit.Value!.HirePriceHard;
        Action hire = isSoft ? window.PurchaseForSoft : window.PurchaseForHard;
        game.Get<IPlayerCurrenciesModelInternal>().Set(currency, ((ICurrencyPriceUnit)price.Price.Value!.PriceUnits[0]).Amount);
        int heroes = game.Tavern.FreeHeroes.Count;

        hire();
        hire();
        game.Settle();

        Assert.Empty(toasts);
        Assert.IsType<TavernAvailableMercenariesState>(game.Window);
        Assert.Equal(heroes + 1, game.Tavern.FreeHeroes.Count);
    }

    [Theory]
    [InlineData(true, "successful_craft_thing", "successful_craft_many_thing")]
    [InlineData(false, "not_enough_resources", "successful_craft_many_thing")]
    public void Scrap_that_is_reserved_for_crafting_one_item_cannot_be_used_for_another(bool carFirst, params string[] expectedToasts)
    {
        using var game = TestClient.Play(seed => seed.Veteran().Set(ResourceEnum.Scrap, 250).Set(ResourceEnum.Parts, 80));
        List<string> toasts = game.WatchToasts();

        ClickBeforeResponse(game, () =>
        {
            if (carFirst) UpgradeCar();
            game.OpenRecipes(DrawingTypeEnum.Material).OnReceiptClick("design_plate_common");
            game.Get<IItemCraftWindowViewModel>().CraftMax();
            while (game.Window is not HubState) game.GoBack();
            if (!carFirst) UpgradeCar();
        });

        Assert.Equal(expectedToasts, toasts);
        game.AssertSameAfterLogin();

        void UpgradeCar()
        {
            IDrawingsViewModel recipes = game.OpenRecipes(DrawingTypeEnum.Special);
            recipes.OnReceiptClick(recipes.Receipts.First(recipe => recipe.Product is ViewModel.Workshop.CarUpgradeProduct).Key);
            game.Get<ICarUpgradeCraftWindowViewModel>().Craft();
            game.GoBack();
        }
    }

    [Fact]
    public void A_double_click_on_the_purchase_of_arena_energy_is_charged_only_once()
    {
        using var game = TestClient.Play(seed => seed.Veteran().Set(ResourceEnum.ArenaInterst, 0));
        IPvPEnergyRegenModel energy = game.Get<IPvPEnergyRegenModel>();

        ClickBeforeResponse(game, () =>
        {
            energy.PurchasePvPEnergy();
            energy.PurchasePvPEnergy();
        });

        Assert.Equal(1_000_000 - energy.Price.Value!.Amount(), game.Balance(CurrencyEnum.Hard));
        game.AssertSameAfterLogin();
    }

    [Fact]
    public void After_the_purchase_of_a_car_the_next_one_is_offered_only_when_its_price_is_known()
    {
        using TestClient game = MapActions.InTown();
        game.OpenExpedition();
        game.Get<IExpeditionViewModel>().OpenGarage();
        IGarageViewModel garage = game.Get<IGarageViewModel>();
        int owned = garage.AllCars.Count;

        ClickBeforeResponse(game, () =>
        {
            garage.BuyNewCarClick();
            game.Get<IInputCarNameViewModel>().Accept("Mule");
            garage.BuyNewCarClick();
            Assert.IsType<GarageState>(game.Window);
        });

        garage.BuyNewCarClick();
        Assert.IsType<BuyCarState>(game.Window);
        Assert.Equal(owned + 1, garage.AllCars.Count);
    }

    [Fact]
    public void A_double_click_on_a_purchase_in_the_garage_is_charged_only_once()
    {
        using TestClient game = MapActions.InTown();
        DateTime later = game.Host.Clock.GetUtcNow().UtcDateTime.AddHours(2);
        game.LogIn(seed => seed.Set(ResourceEnum.Fuel, 20).Send("Mule", 0, CarState.Pushing, later));
        game.OpenExpedition();
        IExpeditionViewModel screen = game.Get<IExpeditionViewModel>();
        int paid = 0;
        int rename = game.Garage.RenamePrice.Value!.Amount();

        ClickBeforeResponse(game, () =>
        {
            Buy(screen.OpenAddFuel);
            Buy(screen.OpenAddFuel);
            screen.OpenGarage();
            ICarViewModel car = game.Get<IGarageViewModel>().AllCars[0];
            Buy(car.ActionButtonPressed);
            Buy(car.ActionButtonPressed);

            car.RenameButtonClick();
            IInputCarNameViewModel naming = game.Get<IInputCarNameViewModel>();
            naming.Accept("Pram");
            naming.Accept("Pram");
        });

        Assert.Equal((1_000_000 - paid, 1_000_000 - rename), (game.Balance(CurrencyEnum.Hard), game.Balance(CurrencyEnum.Soft)));
        Assert.Equal(screen.FuelAmount.Value.y, game.Stock(ResourceEnum.Fuel));
        game.AssertSameAfterLogin();

        void Buy(Action open)
        {
            open();
            if (game.Window is not IDialogueWithPriceState) return;

            paid += game.Get<IMessageWithPriceModel>().Price.Value!.Amount();
            game.AgreeToPay();
        }
    }

    [Fact]
    public void A_double_click_on_a_returned_car_unloads_it_only_once()
    {
        using TestClient game = MapActions.InTown(seed => seed.Send("Mule", 0, CarState.WaitForUnload));
        game.OpenExpedition();
        game.Get<IExpeditionViewModel>().OpenGarage();
        ICarViewModel car = game.Get<IGarageViewModel>().AllCars[0];

        ClickBeforeResponse(game, () =>
        {
            for (int tap = 0; tap < 2; tap++)
            {
                car.ActionButtonPressed();
                game.Get<IReturnPopup>().Go();
            }
        });

        Assert.Equal(CarState.Free, car.State.Value);
    }

    [Fact]
    public void A_second_job_cannot_be_accepted_before_the_server_has_responded_to_the_first()
    {
        using var game = TestClient.Play(seed => seed.Veteran().FillTavern(9));
        game.Enter(DowntownState.OpenMissions);
        IMissionInfoViewModel window = game.Get<IMissionInfoViewModel>();
        IAvailableMissionViewModel[] jobs = [.. game.Board.AvailableMissions.Where(mission => !mission.IsLocked)];

        jobs[0].ActionButtonPressed();
        window.AcceptButtonPressed();
        Assert.IsType<MissionInfoState>(game.Window);
        game.GoBack();
        ClickBeforeResponse(game, () =>
        {
            game.SendSquad(jobs[0]);
            jobs[1].ActionButtonPressed();
            Assert.IsType<AvailableMissionsState>(game.Window);
        });

        Assert.Single(game.Outpost.ActiveMissions);
    }

    [Fact]
    public void A_used_medkit_cannot_be_used_again_by_leaving_and_reopening_the_camp()
    {
        using TestClient game = MapActions.OnMap(seed => seed.Give("questitem_medkit").Player.Garage.Cars[0].ReservedHeroes[0].Health = 1);
        List<string> toasts = game.WatchToasts();
        ICampingPopupViewModel camp = game.Get<ICampingPopupViewModel>();

        ClickBeforeResponse(game, () =>
        {
            game.Map.GoCamping();
            camp.Recreate();
            camp.Continue();
            game.Map.GoCamping();
            camp.Recreate();
        });

        Assert.Empty(toasts);
        camp.Recreate();
        Assert.Equal(["expedition_camping_nomedkit"], toasts);
    }

    [Fact]
    public void The_result_window_cannot_be_closed_while_the_same_item_is_being_crafted_again()
    {
        using var game = TestClient.Play(seed =>
        {
            seed.Veteran().Give("blueprint_quiet_crossbow", 2).Give("material_barrel_common", 6).Give(StrengthMod, 2);
            foreach (ResourceEnum resource in seed.Player.ResourcesHolder.Resources.Keys.ToArray()) seed.Set(resource, 10_000);
        });
        game.OpenRecipes(DrawingTypeEnum.Blueprint).OnReceiptClick("blueprint_quiet_crossbow");
        game.Get<IEquipmentCraftWindowModel>().SetMod(0, StrengthMod);
        game.Settle();
        game.Get<IEquipmentCraftWindowViewModel>().Craft();
        game.Settle();
        ICraftResultWindowViewModel result = game.Get<ICraftResultWindowViewModel>();

        ClickBeforeResponse(game, () =>
        {
            result.Repeat();
            result.Close();
            result.GoTavern();
            game.GoBack();
            Assert.IsType<CraftResultState>(game.Window);
        });

        IEquipmentItem[] made = [.. game.Warehouse.Items.OfType<IEquipmentItem>()];
        Assert.Equal([StrengthMod, StrengthMod], made.SelectMany(piece => piece.Affixes).Select(affix => affix.Source));
        result.Close();
    }

    [Fact]
    public void A_talisman_that_is_sacrificed_for_another_can_be_neither_upgraded_nor_equipped()
    {
        using var game = TestClient.Play(seed => seed.Veteran().Give("talisman_bath_duck").Give("talisman_lighter"));
        game.OpenItem("talisman_bath_duck");
        game.PressAction("upgrade");
        ITalismanWindowViewModel window = game.Get<ITalismanWindowViewModel>();
        window.ShowTalismans();
        window.Items.Single().OnClick();

        ClickBeforeResponse(game, () =>
        {
            window.UpgradeTalisman();
            window.Close();
            game.OpenItem("talisman_lighter");
            game.PressAction("upgrade");
            Assert.IsType<ItemInfoState>(game.Window);
            game.GoBack();
            game.Warehouse.Leave();
            game.OpenHero().TalismanCells[0].EmptyCellClicked();
            IEquipmentSelectViewModel slot = game.Get<IEquipmentSelectViewModel>();
            slot.EquipItem(slot.ItemsForDisplay.Single(item => item.Key == "talisman_lighter"));
        });

        Assert.Empty(game.Tavern.FreeHeroes[0].Talismans);
    }

    [Theory]
    [InlineData("sell", "use")]
    [InlineData("use", "sell")]
    public void A_contract_cannot_be_both_sold_and_used(string first, string second)
    {
        using var game = TestClient.Play(seed => seed.Veteran().Give("contract_rare"));
        ulong[] recruits = [.. game.Tavern.Recruits.Select(recruit => recruit.Id)];

        ClickBeforeResponse(game, () =>
        {
            Do(first);
            Do(second);
        });

        Assert.Equal(0, game.Warehouse.Peek("contract_rare"));
        Assert.Equal(first == "sell", recruits.SequenceEqual(game.Tavern.Recruits.Select(recruit => recruit.Id)));
        game.AssertSameAfterLogin();

        void Do(string action)
        {
            if (action == "sell")
            {
                game.OpenItem("contract_rare");
                game.PressAction("disassemble_contractitem");
            }
            else
            {
                game.OpenRecruits().TicketMercenaryGeneration();
                game.Get<IContractSelectPopupViewModel>().ContractItems.Single().OnClick();
            }

            game.Accept();
            GoToTown(game);
        }
    }

    [Theory]
    [InlineData("craft", "dismantle")]
    [InlineData("craft", "discard")]
    [InlineData("dismantle", "craft")]
    [InlineData("discard", "craft")]
    public void A_blueprint_that_is_being_used_up_cannot_be_used_for_anything_else(string first, string second)
    {
        const string Blueprint = "blueprint_door";
        using var game = TestClient.Play(seed =>
            seed.Veteran().Give(Blueprint).Set(ResourceEnum.Scrap, 10_000).Set(ResourceEnum.Parts, 10_000));

        ClickBeforeResponse(game, () =>
        {
            Do(first);
            Do(second);
        });

        Assert.Equal((0, first == "craft" ? 1 : 0), (game.Warehouse.Peek(Blueprint), game.Warehouse.Peek("unique_door")));
        game.AssertSameAfterLogin();

        void Do(string action)
        {
            switch (action)
            {
                case "craft":
                    game.OpenRecipes(DrawingTypeEnum.Blueprint).OnReceiptClick(Blueprint);
                    game.Get<IItemCraftWindowViewModel>().Craft();
                    break;
                case "dismantle":
                    game.OpenItem(Blueprint);
                    game.PressAction("disassemble");
                    break;
                case "discard":
                    game.OpenWarehouse().DoRightButtonAction();
                    game.Get<IWarehouseViewModel>().CurrentItems.Single(cell => cell.Key == Blueprint).OnClick();
                    break;
            }

            GoToTown(game);
        }
    }

    [Fact]
    public void A_mod_that_is_being_put_into_a_slot_cannot_be_dismantled()
    {
        using var game = TestClient.Play(seed => seed.Veteran().Give("blueprint_quiet_crossbow").Give(StrengthMod));

        ClickBeforeResponse(game, () =>
        {
            game.OpenRecipes(DrawingTypeEnum.Blueprint).OnReceiptClick("blueprint_quiet_crossbow");
            game.Get<IEquipmentCraftWindowModel>().SetMod(0, StrengthMod);
            GoToTown(game);
            game.OpenItem(StrengthMod);
            game.PressAction("disassemble");
            GoToTown(game);
        });

        Assert.Equal(1, game.Warehouse.Peek(StrengthMod));
        game.AssertSameAfterLogin();
    }

    [Fact]
    public void Two_items_cannot_be_crafted_for_the_last_free_slot_of_the_warehouse()
    {
        using var game = TestClient.Play(seed =>
        {
            seed.Veteran().Give("blueprint_door").Set(ResourceEnum.Scrap, 10_000).Set(ResourceEnum.Parts, 10_000);
            for (int i = 1; i < seed.Player.Inventory.EquipmentInventory.Capacity; i++) seed.GiveEquipment(Rifle);
        });

        ClickBeforeResponse(game, () =>
        {
            game.OpenRecipes(DrawingTypeEnum.Blueprint).OnReceiptClick("blueprint_door");
            game.Get<IItemCraftWindowViewModel>().Craft();
            GoToTown(game);
            game.OpenRecipes(DrawingTypeEnum.Weapon).OnReceiptClick("design_second_hand_rifle");
            game.Get<IEquipmentCraftWindowViewModel>().Craft();
        });

        Assert.Equal(1, game.Warehouse.Peek("unique_door"));
    }

    private static void GoToTown(TestClient game)
    {
        while (game.Place is not DowntownState) game.GoBack();
    }

    /// <summary>Runs the clicks while the server's responses are delayed, and then delivers the responses.</summary>
    private static void ClickBeforeResponse(TestClient game, Action taps)
    {
        IClientSession session = game.Session;
        game.Connection.Responses.Hold();
        taps();
        game.Connection.Responses.Release();
        game.Settle();
        Assert.Same(session, game.Session);
    }
}

using Brassfold.Cinderlot.Model.Price;
using Brassfold.Cinderlot.Model.Warehouse;
using Brassfold.Cinderlot.ViewModel.BattleAnalyzer;
using Brassfold.Cinderlot.ViewModel.Warehouse;
using Brassfold.Cinderlot.ViewModel.Workshop.ModSelectPopup;
using NSubstitute;

namespace Cinderlot.Client.View.Tests.Widgets;

/// <summary>Tests the cells for items, prices and charge items.</summary>
public sealed class ItemCellTests
{
    private const string Plate = "material_plate_common";

    [Theory]
    [InlineData("English", "lvl 1")]
    [InlineData("Russian", "ур. 1")]
    public void Icons_on_the_cell_of_an_item_show_whether_it_is_selected_or_locked(string language, string level)
    {
        string[] keys =
        [
            "unique_pistol", "talisman_tutorial_base", Plate, "blueprint_quiet_crossbow", "mod_strength_epic", "nanite_red_legendary",
            "chest_gavels_own", "contract_rare", "questitem_medkit",
        ];
        using TestClient game = TestClient.Watch(seed => Array.ForEach(keys, key => seed.Give(key)));
        game.Get<ISettingsModel>().SetLanguage(language);
        IInventoryItemViewModel[] items =
        [
            .. keys.Select(key => ItemViewModelFactory.Create(game.Get<IWarehouseModel>().Items.First(item => item.Key == key))),
        ];
        var widgets = new WidgetGrid(game.Stage, 150, 150);
        CellContentView[] cells = [.. items.Select(widgets.Cell)];
        Assert.Equal(["D", level], cells[1].Words());
        Assert.All(cells, cell => Assert.Empty(Marks(cell)));

        ((ILockableItemViewModel)items[0]).Selected.Set(true);
        ((ModelItem<bool>)((ILockableItemViewModel)items[1]).IsLocked).Set(true);
        ((IDestroyableInventoryItemViewModel)items[2]).IsDestroyAllowed.Set(true);
        CellContentView blocked = widgets.Cell(BlockedRecipe());
        widgets.Cell(Relic());
        foreach (IInventoryItemViewModel item in items[..6]) widgets.Add<CellContentView>("PrizeCell").Initialize(item);
        foreach (IInventoryItemViewModel item in items[..6]) widgets.Add<CellContentView>("NamedCell").Initialize(item);
        game.Stage.Picture($"item-cells-{language}");

        Assert.Equal([["cell_selected"], ["padlock"], ["cell_highlight"], ["padlock"]], cells[..3].Append(blocked).Select(Marks));
    }

    [Fact]
    public void The_cells_of_a_price_are_updated_when_the_money_of_the_player_changes()
    {
        using TestClient game = TestClient.Watch(seed => seed.Set(CurrencyEnum.Soft, 12_450).Set(ResourceEnum.Parts, 96).Give(Plate, 2));
        var widgets = new WidgetGrid(game.Stage, 1016, 150);
        var block = widgets.Add<MultipleItemsPriceBlockView>("PriceCells");
        using PriceItemViewModel price = game.Get<IPriceItemViewModelFactory>().GetPriceItemViewModel(new Price(
        [
            new CurrencyPriceUnit(CurrencyEnum.Soft, 1800),
            new ResourcePriceUnit(ResourceEnum.Parts, 40),
            new CraftItemPriceUnit(Plate, RarityEnum.Common, 4),
            new BlueprintItemPriceUnit("blueprint_ladle", RarityEnum.Rare, "weapon_ladle", 1, DrawingEnum.EquipmentDrawing),
        ]));
        block.Initialize(price);
        game.Stage.Picture("price-cells");
        Assert.Equal(["12.4K/1800", "96/40", "2/4", "0/1"], block.Words().Select(text => text.Replace(',', '.')));

        price.SetPrice(new Price([new CurrencyPriceUnit(CurrencyEnum.Soft, 500)]));
        game.Get<IWallet>().Spend(new Payment(new Price([new CurrencyPriceUnit(CurrencyEnum.Soft, 12_000)]), "test"));
        game.RunFrames(2);

        Assert.StartsWith("450".Color(UIColors.Red), Assert.Single(block.GetAllInChildren<TextLabel>(), label => label.Text != "").Text);
    }

    [Theory]
    [InlineData("English")]
    [InlineData("Russian")]
    public void The_cell_of_a_battery_chip_offers_to_use_an_owned_chip_or_to_buy_a_missing_one(string language)
    {
        using TestClient game = TestClient.Watch();
        string owned = game.Get<IBuyBattleAnalyzerViewModel>().ChargeItems.Value![0].Key;
        game.LogIn(seed => seed.Give(owned, 2));
        game.Get<ISettingsModel>().SetLanguage(language);
        var widgets = new WidgetGrid(game.Stage, 218, 430);
        List<CellContentView> cells = [];

        foreach (IChargeItemViewModel chip in game.Get<IBuyBattleAnalyzerViewModel>().ChargeItems.Value!)
        {
            cells.Add(widgets.Add<CellContentView>("ChargeCell"));
            cells[^1].Initialize(chip);
        }

        game.Stage.Picture($"charges-{language}");
        ILocalization texts = game.Get<ILocalization>();
        Assert.Equal(["x2", $"+1{Helper.GetTimeSymbols(texts)[1]}", texts.GetText("general_use")], cells[0].Words());
        Assert.All(cells[1..], cell => Assert.Equal(("x0", texts.GetText("general_buy")), (cell.Words()[0], cell.Words()[2])));
        TextLabel price = cells[1].GetAllInChildren<TextLabel>().Single(label => label.Text.Contains("hard") && label.IsShown());
        Assert.Contains("#B00000", price.Text);

        game.Get<IPlayerCurrenciesModelInternal>().Set(CurrencyEnum.Hard, 1000);
        Assert.Contains("white", price.Text);
    }

    private static string[] Marks(CellContentView cell) =>
    [
        .. from image in cell.GetAllInChildren<Image>()
           let name = image.Sprite?.Name.Split('/')[^1]
           where name is "cell_selected" or "cell_highlight" or "padlock"
           select name,
    ];

    private static IReceipt BlockedRecipe()
    {
        var recipe = Substitute.For<IReceipt>();
        recipe.IconSpritePath.Returns(Helper.GetModIconPath("strength"));
        recipe.IsBlocked.Returns(new ModelItem<bool>(true));
        return recipe;
    }

    /// <summary>Returns a relic, which only old saves still contain.</summary>
    private static ICellContentBaseViewModel Relic()
    {
        var relic = Substitute.For<Brassfold.Cinderlot.ViewModel.Items.IEquipmentItemViewModel>();
        relic.IconSpritePath.Returns(Helper.GetInventoryIconPath("weapon_quiet_crossbow"));
        relic.Rarity.Returns(RarityEnum.SupaLegendary);
        relic.IsReliquary.Returns(true);
        relic.NewNotification!.Value.Returns(new ModelItem<bool>(true));
        return relic;
    }
}

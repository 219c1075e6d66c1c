using Brassfold.Cinderlot.Lib.Storage.Maps;
using Brassfold.Cinderlot.Model.Fsm.Warehouse;
using Brassfold.Cinderlot.Model.Stats;
using Brassfold.Cinderlot.Model.Warehouse;
using Brassfold.Cinderlot.View.Warehouse;
using Brassfold.Cinderlot.ViewModel.Stats;
using Brassfold.Cinderlot.ViewModel.Warehouse;
using Cinderlot.Client.View.Tests.Widgets;
using EquipmentItem = Brassfold.Cinderlot.Lib.Model.EquipmentItem;

namespace Cinderlot.Client.View.Tests.Warehouse;

public sealed class ReforgeTests
{
    private const string Crossbow = "weapon_quiet_crossbow";
    private const string Barrel = "material_barrel_legendary";

    /// <summary>The number of coins for reforging the best crossbow. The tests also fill the stores with a multiple of it.</summary>
    private static readonly int Price = TestWorld.WithoutStory.Get<CraftReforgeCost>()
        .Single(part => part is { Key: "reforge_gun", Rarity: RarityEnum.SupaLegendary, IngredientKey: nameof(CurrencyEnum.Soft) })
        .IngredientAmount;

    [Theory]
    [InlineData("English")]
    [InlineData("Russian")]
    public void The_player_can_reforge_an_item_with_nanites_until_the_money_is_not_sufficient(string language)
    {
        using TestClient game = TestClient.Watch(seed => seed.Veteran()
            .GiveEquipment(Crossbow, RarityEnum.SupaLegendary, "mod_dexterity_rare", "mod_hitchance_rare", "mod_speed_rare")
            .Give("nanite_blue_rare", 6).Give("nanite_red_rare", 9).Give("nanite_grey_rare", 4).Give(Barrel, 9)
            .Set(CurrencyEnum.Soft, 2 * Price + 1).FillStores(5 * Price));
        game.Get<ISettingsModel>().SetLanguage(language);
        game.OpenWarehouse(WarehouseVisit.Equipment);
        game.TapCell(Crossbow);
        Do("reroll");
        Do("reforge_equipinfo_button_sources");

        Do("reforge_nanite_select");
        Do("general_sorting");
        game.Stage.Tap("effectform_dexterity");
        Do("effectform_speed");
        Do("effectform_technic");
        Assert.Contains(game.Get<ILocalization>().GetText("reforge_filter_full"), game.Stage.Texts());
        Do("general_apply");
        game.Stage.Click(game.Stage.Views<NaniteGroupView>().First(group => group.IsShown()).GetInChildren<CellContentView>()!);
        game.Stage.RunFor(0.2);
        Do("general_use");
        Assert.Equal("nanite_blue_rare", game.Get<IItemReforgeModel>().SelectedNanite!.Key);

        // If the player skips the animation before the server has responded, the result appears as soon as it arrives.
        Do("reforge_action_button");
        Do("general_skip");
        AwaitResponse();
        game.Stage.RunFor(0.1);
        AssertShowsTheServersStats(game);

        game.Stage.RunFor(0.5); // the buttons ignore early clicks
        game.Stage.Tap("reforge_repeat");
        AwaitResponse();
        game.Stage.RunFor(4);
        game.Stage.Picture($"reforge-running-{language}");
        game.Stage.RunFor(4);
        AssertShowsTheServersStats(game);

        int logins = game.Host.Logins;
        Do("reforge_repeat");
        Assert.IsType<ItemReforgeState>(game.Window);
        Assert.Equal(logins, game.Host.Logins);
        game.AssertSameAfterLogin();

        void AwaitResponse() => game.RunUntil(() => !game.Get<IItemReforgeModel>().RepeatInProgress.Value);

        void Do(string key)
        {
            game.Stage.Tap(key);
            game.Stage.Picture($"{key}-{language}");
        }
    }

    [Theory]
    [InlineData("English")]
    [InlineData("Russian")]
    public void A_nanite_that_is_used_up_is_marked_in_the_reforge_window_and_in_the_list_of_nanites(string language)
    {
        using TestClient game = TestClient.Watch(seed => seed.Veteran()
            .GiveEquipment(Crossbow, RarityEnum.Legendary, "mod_dexterity_rare").Give("nanite_blue_rare", 1).Give(Barrel, 9)
            .FillStores(5 * Price));
        game.Get<ISettingsModel>().SetLanguage(language);
        game.OpenWarehouse(WarehouseVisit.Equipment);
        game.TapCell(Crossbow);
        game.Stage.Tap("reroll");
        game.Stage.Tap("reforge_nanite_select");
        game.Stage.Picture($"nanites-{language}");
        Assert.Equal(1, BrightCells());

        game.Get<IReforgeNaniteViewModel>().Nanites.Single(nanite => nanite.Key == "nanite_blue_rare").OnClick();
        game.Stage.RunFor(0.2);
        game.Stage.Tap("general_use");
        game.Stage.Tap("reforge_action_button");
        game.RunUntil(() => !game.Get<IItemReforgeModel>().RepeatInProgress.Value);
        game.Stage.RunFor(8);
        game.Stage.Tap("reforge_repeat");
        game.Stage.RunFor(0.3);
        game.Stage.Picture($"nanite-gone-{language}");
        string gone = game.Get<ILocalization>().GetText("reforge_nanite_used_up");
        game.Stage.Click(game.Stage.Labels().Single(label => label.Text.Contains(gone)));
        game.Stage.RunFor(0.3);
        Assert.Equal(0, BrightCells());

        int BrightCells() => game.Stage.Views<NaniteGroupView>().Where(group => group.IsShown())
            .SelectMany(group => group.GetAllInChildren<CellContentView>()).Count(cell => cell.Get<CanvasGroup>()?.Alpha == 1);
    }

    [Fact]
    public void After_an_item_was_reforged_it_moves_to_its_new_position_in_the_sorted_list()
    {
        using TestClient game = TestClient.Watch(seed =>
        {
            seed.Veteran().Give("nanite_red_rare", 6).Give(Barrel, 12);
            for (int i = 0; i < 3; i++) seed.GiveEquipment(Crossbow, RarityEnum.Legendary, "mod_strength_legendary");
        });
        game.OpenWarehouse(WarehouseVisit.Equipment);
        game.Stage.Tap("sorting");
        game.Stage.Tap("stattype_strength");
        IEquipmentItemViewModel[] pieces = [.. game.Get<IWarehouseViewModel>().CurrentItems.Cast<IEquipmentItemViewModel>()];
        LongGrid grid = game.Stage.Views<LongGrid>().Single(each => each.CellOf(pieces[0]) is not null);
        foreach (IEquipmentItemViewModel piece in pieces.Concat(pieces))
        {
            game.Stage.Click(grid.CellOf(piece)!);
            game.Stage.RunFor(0.2);
            game.Stage.Tap("reroll");
            game.Stage.Tap("reforge_nanite_select");
            game.Get<IReforgeNaniteViewModel>().Nanites.Single(nanite => nanite.Key == "nanite_red_rare").OnClick();
            game.Stage.RunFor(0.2);
            game.Stage.Tap("general_use");
            game.Stage.Tap("reforge_action_button");
            game.RunUntil(() => !game.Get<IItemReforgeModel>().RepeatInProgress.Value);
            while (game.Window is not WarehouseEntryState) game.Escape();

            IEquipmentItemViewModel[] shown = [.. pieces.OrderBy(each => grid.CellOf(each)!.RectTransform.AnchoredPosition.X)];
            Assert.Equal(pieces.Select(StrengthOf).OrderDescending(), shown.Select(StrengthOf));
        }

        static decimal? StrengthOf(IEquipmentItemViewModel piece) => piece.GetStatValue(StatType.Strength);
    }

    [Theory]
    [InlineData(10, 10, 20, 0, false)]
    [InlineData(15, 10, 20, 0.5f, false)]
    [InlineData(20, 10, 20, 1, true)]
    [InlineData(12.4, 12.1, 12.8, 1, true)] // shown as 12, which is the only possible value
    [InlineData(0, 0, 0, 0, false)] // the item no longer has this stat
    public void The_bar_beside_a_reforged_stat_shows_where_the_value_is_within_the_possible_range(
        double value, double min, double max, float fill, bool isLampLit)
    {
        using var test = new TestWindow("Well", _ => { });
        ReforgeStatView row = new WidgetGrid(test.Stage, 900, 108).Add<ReforgeStatView>("ReforgedStat");

        row.Settle(
            new ReforgeStatViewModel(new Stat(StatType.Speed, StatGroup.Flat, (decimal)value), (decimal)min, (decimal)max), delay: 0);
        test.Stage.RunFor(3);

        Assert.True(row.IsReady);
        Assert.Equal(fill, row.GetAllInChildren<Image>().Single(image => image.FillMethod == FillMethod.Bar).FillAmount, tolerance: 0.001f);
        Assert.Equal(isLampLit ? 1 : 0, row.GetInChildren<ForgeBarView>()!.GetAllInChildren<CanvasGroup>()[^1].Alpha);
    }

    private static void AssertShowsTheServersStats(TestClient game)
    {
        EquipmentItem forged = game.OnServer.Inventory.EquipmentInventory.Items.OfType<EquipmentItem>().Single();
        Assert.Equal(
            forged.StatValues.Select(stat => $"{(int)stat.Value}").Order(),
            game.Stage.Views<ReforgeStatView>().Where(row => row.IsShown())
                .Select(row => row.Words()[1].Split(' ')[0].TrimEnd('%')).Order());
    }
}

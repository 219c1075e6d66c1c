/*
 * Drives the talisman window through simulated clicks and compares the texts on screen with
 * localized strings, view models and the state on the server. A test seeds a TestClient, opens the
 * window from the town, selects cells in its LongGrid and taps the merge button, after which
 * AddedStatsState presents the new stats. OpenLighter covers the way in for the tests about the
 * lighter, while the tutorial test opens its own base talisman. Where a merge takes place,
 * AssertSameAfterLogin comes last, because it checks the state that the merge has left behind.
 */
using Brassfold.Cinderlot.Model.Fsm.Reward;
using Brassfold.Cinderlot.Model.Fsm.Warehouse;
using Brassfold.Cinderlot.Model.Items;
using Brassfold.Cinderlot.Model.Warehouse;
using Brassfold.Cinderlot.View.Reward;
using Brassfold.Cinderlot.View.Warehouse;
using Brassfold.Cinderlot.ViewModel.Warehouse;
using Cinderlot.Client.View.Tests.Tutorial;
using TalismanItem = Brassfold.Cinderlot.Lib.Model.TalismanItem;

namespace Cinderlot.Client.View.Tests.Warehouse;

public sealed class TalismanWindowTests
{
    private const string Lighter = "talisman_lighter";

    [Theory]
    [InlineData("English")]
    [InlineData("Russian")]
    public void If_a_talisman_gains_two_levels_at_once_both_are_shown_one_after_another(string language)
    {
        using TestClient game = TestClient.Watch(seed =>
        {
            seed.Veteran().Give(Lighter);
            for (int i = 0; i < 50; i++) seed.GiveEquipment("armor_road_vest", RarityEnum.Rare);
        });
        game.Get<ISettingsModel>().SetLanguage(language);
        TalismanWindowView window = OpenLighter(game);

        // Each of the five vests is worth 120 points. The second level of the talisman requires 150 points, and the third one 420.
        foreach (CellContentView vest in window.GetInChildren<LongGrid>()!.GetAllInChildren<CellContentView>()[..5]) game.Stage.Click(vest);
        game.Stage.Picture($"talisman-{language}");
        // Five vests give 5 × 120 = 600 points, enough for both steps together (150 + 420 = 570),
        // so the window has to announce level 3 before the merge.
        Assert.Contains(Helper.GetLevelText(3, game.Get<ILocalization>()), window.Words());
        // Reads the promised bonuses before the merge, because they are compared with the stats in
        // the reward window later.
        string[] promised = LastWords<NextLevelBonusView>(game);

        game.Stage.Tap("warehouse_talisman_upgrade_button_merge");
        List<string> levels = [];
        // Samples the ring once per frame until the reward window takes over. A text is added only
        // if it differs from the previous one, so many frames at level 2 leave one entry, and a
        // skipped level would be missing from the list.
        while (game.Window is not AddedStatsState)
        {
            string shown = window.GetInChildren<LevelRingView>()!.Words()[0];
            if (levels.LastOrDefault() != shown) levels.Add(shown);
            game.RunFrames();
        }

        // Level 1 belongs to the expected list because sampling starts before the ring has left
        // its initial level.
        Assert.Equal(new[] { 1, 2, 3 }.Select(level => Helper.GetLevelText(level, game.Get<ILocalization>())), levels);
        Assert.Contains($"{game.Get<ILocalization>().GetText("general_lvl")} 3", game.Stage.Views<AddedStatsWindowView>().Single().Words());
        Assert.Equal(promised.Select(value => "+ " + value), LastWords<StatRewardObjectView>(game));
        game.AssertSameAfterLogin();
    }

    [Fact]
    public void A_talisman_that_will_reach_its_highest_bonuses_accepts_no_more_items_and_shows_the_reason()
    {
        using TestClient game = TestClient.Watch(seed =>
        {
            seed.Veteran().Give(Lighter);
            for (int i = 0; i < 50; i++) seed.GiveEquipment("armor_road_vest", RarityEnum.Legendary);
        });
        TalismanWindowView window = OpenLighter(game);
        string highest = game.Get<ILocalization>().GetText("warehouse_talisman_upgrade_highest_bonuses");
        List<CellContentView> vests = window.GetInChildren<LongGrid>()!.GetAllInChildren<CellContentView>();

        Assert.DoesNotContain(highest, window.Words());
        int chosen = 0;
        while (!window.Words().Contains(highest)) game.Stage.Click(vests[chosen++]);
        game.Stage.Picture("talisman-highest");
        game.Stage.Click(vests[chosen]);
        Assert.Equal(
            chosen,
            game.Get<ITalismanWindowViewModel>().Items.Count(item => ((ICellContentSelectableViewModel)item).Selected.Value));

        // A second click on a chosen vest takes it out again, which brings the talisman below the
        // limit and must remove the reason.
        game.Stage.Click(vests[0]);
        Assert.DoesNotContain(highest, window.Words());
    }

    [Fact]
    public void If_the_player_leaves_during_the_animation_of_a_talisman_its_new_stats_are_shown_above_the_warehouse()
    {
        using TestClient game =
            TestClient.Watch(seed => seed.Veteran().Give(Lighter).GiveEquipment("armor_road_vest", RarityEnum.Legendary));
        TalismanWindowView window = OpenLighter(game);
        game.Stage.Click(window.GetInChildren<LongGrid>()!.GetInChildren<CellContentView>()!);
        game.Stage.Tap("warehouse_talisman_upgrade_button_merge");
        // Half a second is meant to end while the animation is still running, so that the player
        // leaves in the middle of it.
        game.Stage.RunFor(0.5);
        game.Stage.Tap("general_proceed");
        game.Stage.RunFor(0.3);

        game.Stage.Press(Key.Escape);
        // The stats window must still come up although its talisman window has been left, and
        // closing it must lead to the warehouse.
        game.RunUntil<AddedStatsState>();
        game.Stage.RunFor(1);
        game.Stage.Tap("general_button_ok");
        Assert.IsType<WarehouseEntryState>(game.Window);
        game.TapCell(Lighter);
        game.Stage.Tap("upgrade");

        // Takes the expected level from the server, so the test doesn't depend on how many levels
        // one legendary vest is worth.
        int level = game.OnServer.Inventory.TalismansInventory.Items.OfType<TalismanItem>().Single().LevelContainer.Level;
        // Reads the view that was found before the player left, so this also relies on the
        // reopened window using the same view object.
        Assert.Equal(Helper.GetLevelText(level, game.Get<ILocalization>()), window.GetInChildren<LevelRingView>()!.Words()[0]);
        game.AssertSameAfterLogin();
    }

    [Fact]
    public void The_list_of_items_for_a_talisman_can_scroll_to_an_item_that_is_not_visible()
    {
        using TestClient game = TestClient.Watch(seed =>
        {
            seed.Veteran().Give(Lighter);
            for (int i = 0; i < 90; i++) seed.GiveEquipment("armor_road_vest", RarityEnum.Rare);
        });
        LongGrid grid = OpenLighter(game).GetInChildren<LongGrid>()!;
        IInventoryItemViewModel last = game.Get<ITalismanWindowViewModel>().Items[^1];

        // The grid has no cell for the last of the 90 vests yet, so the first call returns null
        // and only starts the scrolling. After a few frames the cell exists, and the second call
        // returns it.
        Assert.Null(grid.ScrollTo(last));
        game.Stage.RunFrames(3);

        game.Stage.Click(grid.ScrollTo(last)!);
        Assert.True(((ICellContentSelectableViewModel)last).Selected.Value);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(25)]
    public void In_the_talisman_tutorial_the_player_merges_one_talisman_into_another(int betterTalismans)
    {
        using TestClient game = TestClient.Watch(seed =>
        {
            seed.Veteran().RestartTutorials(TutorialEnum.tutorial_talisman_upgrade);
            // With 25, the list also holds lighters that the tutorial has to look past; with 0,
            // only the two tutorial talismans exist.
            for (int i = 0; i < betterTalismans; i++) seed.Give(Lighter);
            seed.Give("talisman_tutorial_base").Give("talisman_tutorial_sacr");
        });
        game.OpenWarehouse(WarehouseVisit.Talismans);
        game.TapCell("talisman_tutorial_base");
        game.Stage.Tap("upgrade");

        Assert.Equal(
            Enumerable.Range(1, 4).Select(stage => $"tutorial_talisman_upgrade_s{stage}"),
            game.PlayTutorial($"tutorial-talisman-upgrade-{betterTalismans}"));

        game.RunUntil<AddedStatsState>();
        ITalismanItem[] left = [.. game.Get<IWarehouseModel>().Items.OfType<ITalismanItem>()];
        Assert.Equal(2, left.Single(talisman => talisman.Key == "talisman_tutorial_base").LevelContainer.Level);
        // The merge uses up one talisman and keeps the base, so 25 lighters leave 26 talismans.
        Assert.Equal(1 + betterTalismans, left.Length);
        game.AssertSameAfterLogin();
    }

    /// <summary>
    /// Returns the last text of each visible row, which is where the tests expect the value of a
    /// stat. Hidden rows are skipped, since they would add texts that the player can't see.
    /// </summary>
    private static string[] LastWords<TRow>(TestClient game) where TRow : Component =>
        [.. game.Stage.Views<TRow>().Where(row => row.IsShown()).Select(row => row.Words()[^1])];

    /// <summary>
    /// Needs a game that shows the town and a seed with a lighter. Single throws unless exactly one
    /// talisman window is on the stage.
    /// </summary>
    private static TalismanWindowView OpenLighter(TestClient game)
    {
        game.OpenWarehouse(WarehouseVisit.Talismans);
        game.TapCell(Lighter);
        game.Stage.Tap("upgrade");
        return game.Stage.Views<TalismanWindowView>().Single();
    }
}

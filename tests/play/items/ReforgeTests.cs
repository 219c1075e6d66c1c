/*
 * Tests how a rifle is reforged with nanites, by driving the view-models of a simulated client.
 * Each test starts from OpenReforge, which leaves the reforge window open with a red nanite chosen
 * but not yet spent. Where a test reforges, WaitForResult has to run before stock or stats are
 * read, because the outcome arrives later. The current window, the toasts and the remaining
 * nanites and money then show what happened.
 */
using Brassfold.Cinderlot.Model.Fsm.Warehouse;
using Brassfold.Cinderlot.Model.Price;
using Brassfold.Cinderlot.Model.Warehouse;
using Brassfold.Cinderlot.ViewModel.Stats;
using Brassfold.Cinderlot.ViewModel.Warehouse;
using static Brassfold.Cinderlot.Tests.Play.WarehouseActions;

namespace Brassfold.Cinderlot.Tests.Play;

public sealed class ReforgeTests
{
    private const string RedNanite = "nanite_red_rare";

    [Fact]
    public void When_the_last_nanite_is_used_up_the_player_returns_to_the_first_reforge_window()
    {
        using TestClient game = OpenReforge();
        IWarehouseItemReforgeWindowViewModel window = game.Get<IWarehouseItemReforgeWindowViewModel>();
        IWarehouseItemReforgeResultViewModel result = game.Get<IWarehouseItemReforgeResultViewModel>();
        int money = game.Balance(CurrencyEnum.Soft);
        int price = window.ReforgePrice.Price.Value!.PriceUnits.OfType<ICurrencyPriceUnit>().Single().Amount;

        window.ReforgeButtonClick();
        // Repeat and GoBack come before the first result has been awaited. They must not spend
        // anything: 1 of the 2 nanites is left afterwards.
        result.Repeat();
        game.GoBack();
        WaitForResult(game);
        Assert.Equal(1, game.Warehouse.Peek(RedNanite));
        result.Repeat();
        WaitForResult(game);

        Assert.Equal(2, result.NewItemStats.Count);
        foreach (IReforgeStatViewModel stat in result.NewItemStats)
        {
            // The bounds are widened to whole numbers, so an interval from 2.4 to 5.6 accepts
            // values from 2 to 6.
            Assert.InRange(stat.Value.Value, Math.Floor(stat.IntervalMin), Math.Ceiling(stat.IntervalMax));
            Assert.Equal(stat.Value.Value - result.OldItemStats.Single(old => old.Type == stat.Type).Value.Value, stat.Difference);
        }

        List<string> toasts = game.WatchToasts();
        result.Repeat();
        Assert.IsType<ItemReforgeState>(game.Window);
        Assert.Equal(["reforge_not_enought_resources"], toasts);
        // The item must show the same values as the last result. Zeros in the result are left out
        // and both sides are sorted, so a result of 7 and 0 matches an item that lists just 7.
        Assert.Equal(
            result.NewItemStats.Select(stat => stat.Value.Value).Where(value => value != 0).Order(),
            window.SelectedItem!.StatContainerViewModel.Stats.OfType<IStatViewModel>().Select(stat => stat.Value.Value).Order());
        Assert.False(window.IsCanPayPrice.Value);
        // Four attempts, but two payments: the early Repeat and the one without a nanite cost
        // nothing.
        Assert.Equal(money - 2 * price, game.Balance(CurrencyEnum.Soft));
        game.AssertSameAfterLogin();
    }

    [Fact]
    public void Looking_at_the_details_of_a_nanite_does_not_select_it()
    {
        using TestClient game = OpenReforge();
        IWarehouseItemReforgeWindowViewModel window = game.Get<IWarehouseItemReforgeWindowViewModel>();
        List<string> toasts = game.WatchToasts();

        OpenNanite(game, "nanite_grey_rare");
        game.PressAction("general_use");
        game.GoBack();
        game.GoBack();
        window.ReforgeButtonClick();
        WaitForResult(game);

        Assert.Equal(["reforge_naniteinfo_txt_absent"], toasts);
        Assert.Equal(1, game.Warehouse.Peek(RedNanite));
        Assert.Equal(
            [(StrengthMod, 1.1m), ("", 1m)], window.ItemAffixIntervals.Select(share => (share.Affix.Source, share.NaniteMod)));
    }

    [Fact]
    public void The_reforge_window_stays_open_behind_a_question_about_a_precious_nanite()
    {
        using TestClient game = OpenReforge();
        OpenNanite(game, RedNanite);

        // The callback is empty because the test needs the question itself, not what follows a
        // confirmation.
        game.Get<LossConfirmation>().Confirm(isValuable: true, "question_precious_goes", () => { });

        Assert.IsType<ValuableLossDialogueState>(game.Window);
        Assert.True(game.Get<IWarehouseItemInfoWindowViewModel>().IsActive.Value);
        Assert.True(game.Get<IReforgeNaniteViewModel>().IsActive.Value);
    }

    private static TestClient OpenReforge()
    {
        var game = TestClient.Play(seed => seed.Veteran().Give(RedNanite, 2).GiveEquipment(Rifle, RarityEnum.Rare, StrengthMod));
        game.OpenItem(Rifle);
        game.PressAction("reroll");
        OpenNanite(game, RedNanite);
        game.PressAction("general_use");
        return game;
    }

    private static void WaitForResult(TestClient game) =>
        game.RunUntil(() => !game.Get<IWarehouseItemReforgeResultViewModel>().RepeatInProgress.Value);

    /// <summary>
    /// Clicking a cell shows the nanite's details. Selecting it takes a further "general_use",
    /// which fails with a toast for the grey nanite because the player has none.
    /// </summary>
    private static void OpenNanite(TestClient game, string nanite)
    {
        game.Get<IWarehouseItemReforgeWindowViewModel>().OpenNaniteSelector();
        game.Get<IReforgeNaniteViewModel>().Nanites.Single(cell => cell.Key == nanite).OnClick();
    }
}

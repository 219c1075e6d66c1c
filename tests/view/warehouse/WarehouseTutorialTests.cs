/*
 * Follows the warehouse tutorial from the first message to the final gift, and along the detours a
 * player can take. Visit seeds the inventory and enters the warehouse, where the tutorial starts;
 * its parameters decide which stages appear. PlayTutorial and ClickTarget then carry out what the
 * tutorial asks for, and the returned message keys show which stages were passed.
 * ITutorialOverlayModel and WarehouseTutorialViewModel reveal the current stage when a test stops
 * halfway.
 */
using Brassfold.Cinderlot.Model.Fsm.Reward;
using Brassfold.Cinderlot.Model.Fsm.Warehouse;
using Brassfold.Cinderlot.Model.Tutorial;
using Brassfold.Cinderlot.Model.Warehouse;
using Brassfold.Cinderlot.View.Tutorial;
using Brassfold.Cinderlot.ViewModel.Tutorial;
using Brassfold.Cinderlot.ViewModel.Warehouse;
using Cinderlot.Client.View.Tests.Town;
using Cinderlot.Client.View.Tests.Tutorial;

namespace Cinderlot.Client.View.Tests.Warehouse;

public sealed class WarehouseTutorialTests
{
    private const string FuelCan = "salvage_fuel_1_tutorial";
    private const string Rubbish = "chest_pile_of_trash";
    private const string Rifle = "weapon_second_hand_rifle";

    [Fact]
    public void The_warehouse_tutorial_asks_the_player_to_throw_items_away_only_if_the_warehouse_is_full()
    {
        using TestClient game = Visit(others: 0);

        List<string> lines = CompleteTutorial(game);

        Assert.Equal(new[] { 1, 2, 3, 7 }.Select(stage => $"tutorial_warehouse_s{stage}"), lines);
        Assert.Equal(4, game.Get<IWarehouseModel>().Peek(Rubbish));
    }

    [Fact]
    public void The_warehouse_tutorial_frees_space_in_a_full_warehouse_and_does_not_start_again()
    {
        using TestClient game = Visit();

        List<string> lines = CompleteTutorial(game);

        Assert.Equal(Enumerable.Range(1, 7).Select(stage => $"tutorial_warehouse_s{stage}"), lines);
        Assert.IsType<WarehouseEntryState>(game.Window);
        // Intersect keeps just the three named keys, so the many scrap items don't matter. Only
        // the rifle may be left: the can has been used and the chests thrown away.
        Assert.Equal([Rifle], game.Get<IWarehouseModel>().Items.Select(item => item.Key).Intersect([FuelCan, Rubbish, Rifle]));
        game.AssertSameAfterLogin();
        game.OpenWarehouse(WarehouseVisit.Stores);
        // No message on a new visit after the login means that the tutorial counts as completed.
        Assert.Null(game.Get<ITutorialOverlayModel>().MessageKey.Value);
    }

    [Fact]
    public void The_warehouse_tutorial_guides_the_player_back_to_the_fuel_canister_if_the_player_closes_its_window()
    {
        using TestClient game = Visit();
        // Follows the targets until the window of the canister opens, however many clicks that
        // takes.
        while (game.Window is not ItemInfoState)
        {
            game.ClickTarget();
            game.Stage.RunFor(1);
        }

        // The tutorial mentions the text of this button, so the button must show the same text.
        Assert.Contains(game.Get<ILocalization>().GetText("disassemble_fuel"), game.Stage.Texts());
        game.Stage.Press(Key.Escape);
        game.Stage.RunFor(1);
        Assert.Equal("tutorial_warehouse_s2", game.Get<ITutorialOverlayModel>().MessageKey.Value);

        IWarehouseViewModel warehouse = game.Get<IWarehouseViewModel>();
        // Goes through the view model instead of clicking, to reach an item that the tutorial
        // doesn't point to. Single holds because the rifle is the only equipment in the seed.
        warehouse.OpenEquipmentTab();
        warehouse.CurrentItems.Single().OnClick();
        game.Stage.RunFor(3);
        Assert.IsType<ItemInfoState>(game.Window);
        // The overlay belongs to the canister, so it must not cover the window of a different
        // item.
        Assert.DoesNotContain(game.Stage.Views<OverlayAreaView>(), area => area.IsShown());
    }

    [Fact]
    public void The_warehouse_tutorial_skips_the_fuel_canister_if_the_player_has_already_used_it()
    {
        using TestClient game = Visit(others: 0, hasCan: false);

        Assert.Equal(["tutorial_warehouse_s1", "tutorial_warehouse_s7"], game.PlayTutorial("tutorial-shelves"));
    }

    [Fact]
    public void The_warehouse_tutorial_continues_even_if_the_player_holds_the_button_until_no_item_is_left()
    {
        using TestClient game = Visit(chests: 1);
        WarehouseTutorialViewModel tutorial = game.Get<WarehouseTutorialViewModel>();
        // Proceeds to the stage for throwing trash away. Reward windows on the way aren't tutorial
        // targets, so they have to be closed separately.
        while (!tutorial.DumpTrash.Value)
        {
            if (game.Window is RewardState) game.Stage.Tap("general_take");
            else game.ClickTarget();
            game.Settle();
            game.Stage.RunFor(3);
        }

        // Delays the answers of the server, so the tutorial has to move on to DumpMany before the
        // removal is confirmed. With one chest in the seed, nothing is left for that stage.
        game.Connection.Responses.Hold();
        game.ClickTarget();
        game.Stage.RunFor(1);
        Assert.True(tutorial.DumpMany.Value);
        game.Connection.Responses.Release();
        game.Settle();

        // The next click must still end the stage, although there is no item to hold the button
        // for.
        game.ClickTarget();
        Assert.False(tutorial.DumpMany.Value);
    }

    /// <summary>Completes the whole tutorial, including the contents of the fuel can and the final gift.</summary>
    private static List<string> CompleteTutorial(TestClient game)
    {
        // The reward from the can interrupts the messages, so the tutorial is played in two parts
        // and the keys are joined in order.
        List<string> lines = [.. game.PlayTutorial("tutorial-warehouse")];
        game.RunUntil<RewardState>();
        game.Stage.RunFor(3);
        game.Stage.Tap("general_take");
        lines.AddRange(game.PlayTutorial("tutorial-shelves"));
        game.Stage.Tap("general_take");
        return lines;
    }

    /// <summary>Opens the warehouse for a new player who has a rifle and the items that the parameters define.</summary>
    private static TestClient Visit(int chests = 4, int others = 280, bool hasCan = true)
    {
        TestClient game = TestClient.Watch(seed =>
        {
            // Fuel starts at zero, which leaves room for the contents of the can.
            seed.OpenTown().Set(ResourceEnum.Fuel, 0).Give(Rubbish, chests).GiveEquipment(Rifle);
            if (hasCan) seed.Give(FuelCan);
            // Skips the call for zero, so no empty stack is requested.
            if (others > 0) seed.Give("salvage_scrap_1", others);
        });
        game.Stage.RunFor(0.5);
        game.ScrollTo(BuildingType.Warehouse);
        game.Stage.Tap("downtown_building_name_warehouse");
        game.Settle();
        return game;
    }
}

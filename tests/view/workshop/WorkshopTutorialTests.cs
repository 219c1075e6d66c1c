/*
 * Plays the workshop and crafting tutorials on a seeded client and checks which messages and
 * windows appear. PlayTutorial goes through a whole tutorial and returns its message keys, while
 * ClickTarget advances by a single step, and the overlay's MessageKey tells which message is shown
 * now. The groups passed to PastTutorials are the ones that still play afterwards. Some tests pass
 * TutorialGroups.Long to Watch to get the long variant, whose message keys and number of stages
 * differ from the short one.
 */
using Brassfold.Cinderlot.Model.Fsm.Reward;
using Brassfold.Cinderlot.Model.Fsm.Workshop;
using Brassfold.Cinderlot.Model.Tutorial;
using Brassfold.Cinderlot.View.Workshop;
using Brassfold.Cinderlot.ViewModel.Workshop;
using Brassfold.Cinderlot.ViewModel.Workshop.ModSelectPopup;
using Cinderlot.Client.View.Tests.Tutorial;

namespace Cinderlot.Client.View.Tests.Workshop;

[TakesLong]
public sealed class WorkshopTutorialTests
{
    /// <summary>
    /// The format is filled with 1 to the number of stages: the short variant expects
    /// tutorial_workshop_2_s1 to tutorial_workshop_2_s3, the long one tutorial_workshop_s1 to
    /// tutorial_workshop_s6. The last number counts the messages during crafting.
    /// </summary>
    [Theory]
    [InlineData(false, "tutorial_workshop_2_s{0}", 3, "armor_road_vest_name", 1)]
    [InlineData(true, "tutorial_workshop_s{0}", 6, "weapon_second_hand_rifle_name", 11)]
    public void In_the_workshop_tutorial_a_new_player_crafts_an_item(bool isLong, string line, int stages, string piece, int stagesOfCraft)
    {
        TutorialGroupEnum[] tutorials = [TutorialGroupEnum.workshop, TutorialGroupEnum.equipmentcraft];
        using TestClient game = TestClient.Watch(
            seed => seed.Rich().PastTutorials(tutorials).OpenTown().Supply(), isLong ? TutorialGroups.Long : null);
        // Counted before anything is crafted, so that the end of the test can expect exactly one
        // piece more.
        int pieces = CountPieces();
        game.EnterWorkshop();
        // Compares the sequences, so a missing, repeated or misplaced message fails the test.
        Assert.Equal(
            Enumerable.Range(1, stages).Select(stage => string.Format(line, stage)),
            game.PlayTutorial($"tutorial-workshop-{isLong}"));
        game.Do("general_take");

        game.Do(piece);
        List<string> lines = [.. game.PlayTutorial($"tutorial-craft-{isLong}")];
        if (isLong)
        {
            // The last message appears later, because it is about the finished item.
            game.Stage.RunFor(3);
            // The late messages count towards the 11 that the long variant expects.
            lines.AddRange(game.PlayTutorial("tutorial-craft-end"));
        }
        else
        {
            // The reward appears only after the player has closed the window of the crafted item.
            game.Settle();
            game.Stage.RunFor(3);
            Assert.IsType<CraftResultState>(game.Window);
            game.Do("back");
        }

        game.RunUntil<RewardState>();
        Assert.Equal(stagesOfCraft, lines.Count);
        Assert.Equal(pieces + 1, CountPieces());
        game.AssertSameAfterLogin();

        // Reads the server's inventory anew on each call, so the second count includes the crafted
        // piece.
        int CountPieces() => game.OnServer.Inventory.EquipmentInventory.Items.Count();
    }

    [Theory]
    [InlineData("tutorial_workshop_s3", "tutorial_workshop_s3")]
    [InlineData("tutorial_workshop_s4", "tutorial_workshop_s6")] // the two stages in between are also shown on the first page
    public void If_the_player_closes_the_recipes_the_workshop_tutorial_opens_them_again_to_explain_them(string closedAt, string explainedAt)
    {
        using TestClient game = TestClient.Watch(
            seed => seed.Rich().PastTutorials(TutorialGroupEnum.workshop).OpenTown().Supply(), TutorialGroups.Long);
        game.EnterWorkshop();
        FollowTutorialTo(closedAt);

        // Press does not wait by itself; the second that FollowTutorialTo runs first gives the
        // tutorial time to react.
        game.Stage.Press(Key.Escape);
        FollowTutorialTo(explainedAt);
        game.Stage.Picture($"tutorial-recipes-closed-at-{closedAt}");

        Assert.IsType<DrawingsState>(game.Window);

        // Clicks the tutorial's target until the wanted message is shown, with a second of stage
        // time after each click. Nothing is clicked if the message is already there.
        void FollowTutorialTo(string line)
        {
            game.Stage.RunFor(1);
            for (int clicks = 0; game.Get<ITutorialOverlayModel>().MessageKey.Value != line; clicks++)
            {
                // Allows six clicks, numbered 0 to 5, and then fails instead of looping forever
                // when the message never comes.
                Assert.InRange(clicks, 0, 5);
                game.ClickTarget();
                game.Stage.RunFor(1);
            }
        }
    }

    [Fact]
    public void If_the_player_clicks_a_mod_slot_during_the_crafting_tutorial_the_list_of_mods_opens_immediately()
    {
        using TestClient game = TestClient.Watch(seed => seed.Rich().PastTutorials(TutorialGroupEnum.equipmentcraft).OpenTown().Supply());
        game.EnterWorkshop();
        game.Get<IHubViewModel>().OpenTab(DrawingTypeEnum.Armor);
        game.Stage.RunFor(1);
        game.Do("armor_road_vest_name");
        game.Stage.RunFor(1.5);
        // Makes sure that the crafting tutorial is running when the slot is clicked; otherwise the
        // test would prove nothing about it.
        Assert.Equal("tutorial_equipmentcraft_create_2", game.Get<ITutorialOverlayModel>().MessageKey.Value);

        game.Stage.Click(game.Stage.Views<EquipmentCraftWindowView>().Single().FirstSlot!);
        game.Settle();
        game.Stage.RunFor(1);
        game.Stage.Picture("tutorial-craft-mod-first");

        Assert.IsType<ModSelectState>(game.Window);
    }

    [Fact]
    public void The_crafting_tutorial_uses_a_common_mod_that_the_player_has()
    {
        using TestClient game = TestClient.Watch(seed =>
        {
            seed.Veteran().Give("mod_strength_common").Give("mod_random_uncommon");
            var inventory = seed.Player.Inventory.GeneralInventory;
            // Single requires exactly one stack of this mod in the seed. Without it,
            // mod_strength_common is the common mod that the player was explicitly given, next to
            // an uncommon random one.
            inventory.Take(inventory.Items.Single(item => item.Key == "mod_random_common").Id);
        });
        game.EnterWorkshop();
        game.Get<IHubViewModel>().OpenTab(DrawingTypeEnum.Armor);
        game.Stage.RunFor(1);
        game.Do("armor_road_vest_name");
        game.Stage.Click(game.Stage.Views<EquipmentCraftWindowView>().Single().FirstSlot!);
        game.Settle();

        // Calls the handler of the tutorial's click directly; the action key then shows that the
        // mod can be chosen.
        game.Stage.Views<ModSelectWindowView>().Single().SimplestMod!.OnTutorialClick();
        Assert.Equal("workshop_equipcraft_modlist_modinfo_choose", game.Get<IModInfoWindowViewModel>().ActionKey.Value);
    }

    [Fact]
    public void A_tutorial_message_about_a_list_is_shown_again_when_the_player_returns_to_the_list()
    {
        using TestClient game = TestClient.Watch(seed => seed.Rich().PastTutorials(TutorialGroupEnum.workshop).OpenTown().Supply());
        var overlay = game.Get<ITutorialOverlayModel>();
        game.EnterWorkshop();
        game.Stage.RunFor(1);
        game.ClickTarget();
        Assert.Equal("tutorial_workshop_2_s2", overlay.MessageKey.Value);

        game.Get<IHubViewModel>().OpenTab(DrawingTypeEnum.Material);
        game.Stage.RunFor(1);
        // The message is hidden while another tab is open.
        Assert.Null(overlay.MessageKey.Value);

        game.Stage.Press(Key.Escape);
        game.Stage.RunFor(1);
        // The key is still that of the second stage, so leaving the list did not count as
        // progress.
        Assert.Equal("tutorial_workshop_2_s2", overlay.MessageKey.Value);
    }
}

/*
 * Plays the tutorials of the map and checks which lines appear, in which order and under which
 * conditions. Each test prepares the player's data in a login, where RestartTutorials names the
 * tutorials to be played again. PlayTutorial then follows the instructions and returns the keys of
 * the lines it met. If a tutorial leads into a battle or to loot, the test finishes that with Win
 * and LeaveLoot before it collects the remaining lines.
 */
using Brassfold.Cinderlot;
using Brassfold.Cinderlot.Lib.Model;
using Brassfold.Cinderlot.Lib.Storage;
using Brassfold.Cinderlot.Lib.Storage.Maps;
using Brassfold.Cinderlot.Model.Fsm.Map;
using Brassfold.Cinderlot.Model.Map;
using Brassfold.Cinderlot.Model.Quests;
using Brassfold.Cinderlot.Model.Tutorial;
using Brassfold.Cinderlot.View.Tutorial;
using Brassfold.Cinderlot.ViewModel.Map;
using Brassfold.Cinderlot.ViewModel.Tutorial;
using Cinderlot.Client.View.Tests.Tutorial;
using QuestChip = Brassfold.Cinderlot.Lib.Model.QuestChip;

namespace Cinderlot.Client.View.Tests.Map;

public sealed class MapTutorialTests
{
    /// <summary>
    /// Both replacements must find their text, because Replace otherwise returns the table
    /// unchanged and the cases for the other group would run in the default one.
    /// </summary>
    private static readonly IStuff OtherTestGroup = TestWorld.EditedWithoutStory(MapVisit.NoMonsters, ("ABTesting.csv", table => table
        .Replace("ftue_4,default,1", "ftue_4,default,0").Replace("test_tutor_slow_early_offer,0", "test_tutor_slow_early_offer,1")));

    /// <summary>
    /// The expected lines are shortened: "third_s1" stands for "tutorial_map_third_s1". The last
    /// case repeats the one before it without a quest on the map, and there the line second_s3 must
    /// not appear.
    /// </summary>
    [Theory]
    [InlineData(false, TutorialEnum.tutorial_2_map_second, "2_second_3 2_second_4 third_s2")]
    [InlineData(false, TutorialEnum.tutorial_map_third, "third_s1")]
    [InlineData(true, TutorialEnum.tutorial_map, "s1 s2 s3 s4 s5 s6 s7")]
    [InlineData(true, TutorialEnum.tutorial_map_second, "second_s1 second_s2 second_s3 third_s2")]
    [InlineData(true, TutorialEnum.tutorial_map_second, "second_s1 second_s2 third_s2", true)]
    public void The_player_can_complete_each_map_tutorial_by_following_its_instructions(
        bool isInOtherTestGroup, TutorialEnum tutorial, string expected, bool isQuestDone = false)
    {
        using TestClient game = MapVisit.To(MapVisit.Plains, world: isInOtherTestGroup ? OtherTestGroup : null);
        game.LogIn(seed =>
        {
            MapInfo map = seed.Player.Map.MapInfo!;
            map.Monsters.Add(new("squad_litter", false, ThreatLevelEnum.Low, new(14, 7)));
            // Without this chip the map has no quest objective, as if the player had already
            // finished the quest.
            if (!isQuestDone) map.Quests.Add(new QuestChip("quest", "question", false, false, new(11, 25), 1));
            seed.RestartTutorials(tutorial);
        });
        game.ReachLaterChapters();
        game.Get<IQuestManagerInternal>().UpdateLog(new QuestLog(1, "quest_1691_title", "quest_1691_log_start", MapVisit.Plains));

        // Opens and closes a window, because closing a window starts the tutorial if its conditions are met.
        game.Get<IMapViewModel>().GoTeleport();
        game.Stage.RunFor(0.3);
        game.Stage.Press(Key.Escape);

        List<string> lines = [.. game.PlayTutorial($"tutorial-{tutorial}")];
        // The instructions may have led the car to the enemy. The battle and its loot must then be
        // over before the rest of the tutorial can appear on the map, and those lines are added to
        // the same list.
        if (game.Window is not StayOnMapState)
        {
            game.Win();
            game.LeaveLoot();
            lines.AddRange(game.PlayTutorial($"tutorial-{tutorial}-after"));
        }

        Assert.Equal(expected.Split(' ').Select(line => $"tutorial_map_{line}"), lines);
    }

    /// <summary>
    /// Both conditions are needed: a healthy hero with a medkit and a hurt hero without one get no
    /// tutorial. Only the last case has both.
    /// </summary>
    [Theory]
    [InlineData(1, 1, new string[0])]
    [InlineData(0.5, 0, new string[0])]
    [InlineData(0.5, 1, new[] { "tutorial_camping_s1" })]
    public void The_camp_tutorial_starts_when_a_hero_is_hurt_and_can_be_healed(double health, int medkits, string[] lines)
    {
        using TestClient game = MapVisit.To(MapVisit.Plains);
        game.LogIn(seed =>
        {
            Hero hero = seed.Player.Garage.Cars[0].ReservedHeroes.First();
            // Health is a decimal, but an attribute cannot hold decimal values, so the case gives
            // a fraction as a double: 0.5 means half of the maximum.
            hero.Health = hero.MaxHealth * (decimal)health;
            if (medkits > 0) seed.Give("questitem_medkit", medkits);

            // Also leaves the tutorial about the first drive unfinished, because players who began in the town never get it.
            seed.RestartTutorials(TutorialEnum.tutorial_camping, TutorialEnum.tutorial_2_map);
        });

        Assert.Equal(lines, game.PlayTutorial("tutorial-camp"));
        // The camp must be open exactly if lines were expected, so the first two cases also check
        // that it does not open without reason.
        Assert.Equal(lines.Length > 0, game.Window is CampingState);
    }

    [Fact]
    public void The_first_map_tutorial_leads_the_player_to_a_cell_then_to_an_enemy_and_finally_to_the_exit()
    {
        using TestClient game = MapVisit.To("location_tutorial");
        game.LogIn(seed =>
        {
            MapInfo map = seed.Player.Map.MapInfo!;
            map.Monsters.Add(new("squad_toll_gate", false, ThreatLevelEnum.Low, new(5, 8)));
            map.Quests.Add(new QuestChip("exit", "question", false, false, new(5, 12), 1));
            seed.RestartTutorials(TutorialEnum.tutorial_2_map);
        });

        string[] drive = game.PlayTutorial("tutorial-first-drive");
        // The first part ends with a drive, and the lines about the enemy are requested only once
        // the car stands still.
        game.RunUntil<StayOnMapState>();
        string[] enemy = game.PlayTutorial("tutorial-first-enemy");
        // One tap shows the route to the enemy, the next sends the car there. Win then waits for
        // the battle to begin.
        game.Tap(new Int2(5, 8));
        game.Tap(new Int2(5, 8));
        game.Win();
        game.LeaveLoot();

        string[] lines = ["intro_1", "intro_2", "intro_3", "enemy_1", "enemy_3"];
        // The last part is played while this list is being built. The first two parts are already
        // stored in arrays, so the order of play stays drive, enemy, way out.
        Assert.Equal(lines.Select(line => $"tutorial_2_map_{line}"), [.. drive, .. enemy, .. game.PlayTutorial("tutorial-way-out")]);
    }

    [Fact]
    public void The_map_tutorial_explains_the_exit_after_a_restart_during_the_first_battle()
    {
        using TestClient game = MapVisit.To("location_tutorial");
        game.LogIn(seed =>
        {
            // This is the cell in front of 5,8, where the enemy stands in the test above. No enemy
            // is added here, so only the exit is left to explain.
            seed.Player.Map.MapInfo!.PlayerPosition = new(5, 7);
            seed.Player.Map.MapInfo.Quests.Add(new QuestChip("exit", "question", false, false, new(5, 12), 1));
            seed.RestartTutorials(TutorialEnum.tutorial_2_map);
        });

        Assert.Equal(["tutorial_2_map_enemy_3"], game.PlayTutorial("tutorial-way-out-after-restart"));
        // The car must still be where the login put it, so explaining the exit may not move it.
        Assert.Equal(new Int2(5, 7), game.Get<IMapViewModel>().CurrentLocation.CarPositionInMatrix.Value);
    }

    [Fact]
    public void The_map_tutorial_skips_its_stage_about_the_exit_if_the_exit_disappears()
    {
        using TestClient game = MapVisit.To("location_tutorial");
        game.LogIn(seed =>
        {
            seed.Player.Map.MapInfo!.Quests.Add(new QuestChip("exit", "question", false, false, new(5, 12), 1));
            seed.RestartTutorials(TutorialEnum.tutorial_2_map);
            // The stage is saved after the restart, so that restarting the tutorial cannot
            // overwrite it.
            seed.Player.Tutorial.SaveStage(TutorialEnum.tutorial_2_map, 4);
        });
        MapTutorial2ViewModel tutorial = game.Get<MapTutorial2ViewModel>();
        // Stops the tutorial that may already run after the login, so that the binding below
        // exists before the stage about the exit begins.
        game.Get<ITutorialModel>().Stop(TutorialEnum.tutorial_2_map);
        game.RunFrames(3);

        tutorial.Enemy3.Bind(isActive =>
        {
            // Removes the exit, whose chip has the ID 1, at the moment the stage becomes active.
            // Removing it earlier would not test a stage that is already running.
            if (isActive) game.Get<IMapModelInternal>().RemoveChips([1]);
        });
        game.Get<ITutorialModel>().Start(TutorialEnum.tutorial_2_map);
        game.RunFrames(3);
        // Proves that the stage really began. Without this check, the last assertion would also
        // pass if the tutorial had never started.
        Assert.True(tutorial.Enemy3.Value);

        game.Stage.RunFor(3);
        Assert.False(tutorial.Enemy3.Value);
    }

    [Fact]
    public void The_loot_tutorial_highlights_only_the_item_that_the_player_can_select()
    {
        using TestClient game = MapVisit.To(MapVisit.Plains);
        game.LogIn(seed =>
        {
            seed.RestartTutorials(TutorialEnum.tutorial_encounter);
            // Two different items fill two cells, so there is one piece to highlight and one to
            // leave dark.
            seed.Player.Loot.Put([seed.Create("salvage_scrap_1", 1), seed.Create("salvage_scrap_2", 1)]);
        });
        game.Stage.RunFor(1);
        game.ClickTarget();
        game.Stage.RunFor(2);
        game.Stage.Picture("tutorial-loot-pieces");

        // Single also fails if no highlighted area, or more than one, is shown.
        OverlayAreaView light = game.Stage.Views<OverlayAreaView>().Single(area => area.Type == AreaTypeEnum.Fader && area.IsShown());
        float edge = light.ScreenPoint(x: 1).X;
        var pieces = game.Stage.Views<CellContentView>().Where(piece => piece.IsShown());
        // The centre of the first piece must be left of the right edge of the light, and that of
        // the second must not. The comparison also requires exactly two visible pieces.
        Assert.Equal([true, false], pieces.Select(piece => piece.ScreenPoint().X < edge));
    }

    [Fact]
    public void Tutorials_appear_when_the_player_first_finds_loot_and_first_runs_out_of_fuel()
    {
        using TestClient game = MapVisit.To(MapVisit.Plains);
        game.LogIn(seed =>
        {
            // Both tutorials are due after the same login. The one about loot comes first, and the
            // loot has to be left before the one about fuel can be played.
            seed.RestartTutorials(TutorialEnum.tutorial_encounter, TutorialEnum.tutorial_evac);
            seed.Player.Loot.Put([seed.Create("salvage_scrap_1", 2)]);
            seed.Player.Map.MapInfo!.CurrentFuel = 0;
        });

        Assert.Equal(["tutorial_encounter_s1", "tutorial_encounter_s2"], game.PlayTutorial("tutorial-loot"));
        game.LeaveLoot();
        string[] options = ["intro", "option_brew", "option_heli", "option_walk"];
        Assert.Equal(options.Select(option => $"tutorial_evac_{option}"), game.PlayTutorial("tutorial-fuel"));
    }
}

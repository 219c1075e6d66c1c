using System.Numerics;
using Brassfold.Cinderlot.Model.Fsm.Battle;
using Brassfold.Cinderlot.Model.Tutorial;
using Brassfold.Cinderlot.View.Battle;
using Brassfold.Cinderlot.View.Tutorial;
using Cinderlot.Client.View.Tests.Tutorial;

namespace Cinderlot.Client.View.Tests.Battle;

public sealed class BattleTutorialTests : BattleScreen
{
    [Theory]
    [InlineData(TutorialEnum.tutorial_2_combat, 6)]
    [InlineData(TutorialEnum.tutorial_3_combat_1, 4)]
    [InlineData(TutorialEnum.tutorial_3_combat_2, 2)]
    [InlineData(TutorialEnum.tutorial_3_combat_3, 2)]
    public void The_player_can_complete_each_battle_tutorial_by_following_its_instructions(TutorialEnum tutorial, int lines)
    {
        Begin(tutorial, lines);

        Assert.Equal(Enumerable.Range(1, lines).Select(line => $"{tutorial}_s{line}"), PlayTutorialOverTurns(tutorial));
    }

    [Fact]
    public void The_tutorial_about_enemy_details_can_be_completed_even_if_the_player_has_already_selected_a_skill()
    {
        Begin(TutorialEnum.tutorial_3_combat_2, lines: 2);
        Shown<SkillView>()[0].Click();

        Assert.Equal(
            ["tutorial_3_combat_2_s1", "tutorial_3_combat_2_s2"], PlayTutorialOverTurns(TutorialEnum.tutorial_3_combat_2).Distinct());
        Assert.IsType<CharInfoInBattleState>(Game.Window);
    }

    [Fact]
    public void If_a_tutorial_lets_the_player_select_any_skill_all_skills_are_highlighted_but_not_the_skip_button()
    {
        Begin(TutorialEnum.tutorial_3_combat_1, lines: 4, first: 2);
        OverlayAreaView[] FindAreas() => [.. Shown<OverlayAreaView>().Where(area => area.Type != AreaTypeEnum.Invisible)];
        Game.RunUntil(() => FindAreas().Length > 0);
        Stage.RunFor(0.5);

        // The player must be able to read the description of a skill before selecting it.
        Stage.Input.MovePointer(Shown<SkillView>()[1].ScreenPoint());
        Stage.RunFor(0.7);
        Stage.Picture("tutorial-any-skill");
        Assert.All(Shown<SkillView>(), skill => Assert.Contains(Text($"{skill.CurrentSkill.Key}_name"), skill.Words()));
        Assert.Contains(Stage.Texts(), text => text.Contains(Text($"{Shown<SkillView>()[1].CurrentSkill.Key}_desc").Split('.')[0]));

        Assert.All(FindAreas(), area =>
        {
            Assert.All(Shown<SkillView>(), skill => Assert.True(Covers(area, skill)));
            Assert.False(Covers(area, Shown<SkipStepButton>().Single()));
        });

        string Text(string key) => Game.Get<ILocalization>().GetText(key);

        static bool Covers(OverlayAreaView area, Component button) =>
            area.RectTransform.WorldRect.Contains(button.RectTransform.WorldRect.Center);
    }

    [Theory]
    [InlineData(0.5f, 0.96f, true)] // a click on the top of the figure
    [InlineData(1.05f, 0.5f, true)] // a click slightly beside the figure
    [InlineData(0.5f, -1.5f, false)]
    public void A_click_on_a_highlighted_enemy_or_slightly_beside_it_selects_the_enemy(float right, float up, bool isHit)
    {
        Begin(TutorialEnum.tutorial_3_combat_1, lines: 4, first: 2);
        Game.RunUntil(() => Shown<OverlayAreaView>().Length > 0);
        Stage.RunFor(0.5);
        Press(Shown<SkillView>().First(skill => skill.CurrentSkill is { SkillTarget: SkillTargetEnum.Enemy, NeedsTarget: true }));
        var overlay = Game.Get<ITutorialOverlayModel>();
        Game.RunUntil(() => overlay.Areas.Count > 0);
        Stage.RunFor(0.5);
        Stage.Picture("tutorial-aim");

        Rect figure = Shown<FightMonsterView>()[0].PersonRenderLayerSetter.Figure.Bounds;
        Stage.Click(Stage.Display.MainCamera.WorldToScreen(new(figure.Position + figure.Size * new Vector2(right, up), 0)).XY());
        Stage.RunFrames(3);
        Stage.Picture($"tutorial-aim-{isHit}");
        Assert.Equal(isHit, overlay.MessageKey.Value != "tutorial_3_combat_1_s3");
    }

    private void Begin(TutorialEnum tutorial, int lines, int first = 1)
    {
        Game.ReachLaterChapters();
        Field.Attack("squad_chief_bucketjaw");
        IEnumerable<TutorialStage> stages = Enumerable.Range(1, lines)
            .Select(line => new TutorialStage(line, $"{tutorial}_s{line}", $"{tutorial}_s{line}", "person_dial", false));
        Game.Get<ITutorialModelInternal>().SetInfos([new(tutorial, default, [.. stages], currentStage: first)], []);
        Game.RunUntil<UserSelectSkillState>();
    }

    /// <summary>Plays the tutorial over several turns, because it pauses while other creatures act.</summary>
    private List<string> PlayTutorialOverTurns(TutorialEnum tutorial)
    {
        List<string> lines = [];
        for (int turn = 1; turn <= 3 && Game.Window is not CharInfoInBattleState; turn++)
        {
            NextTurn();
            lines.AddRange(Game.PlayTutorial($"{tutorial}-{turn}"));
            if (Game.Window is UserSelectSkillState) Press(Shown<SkipStepButton>().Single());
        }

        return lines;
    }
}

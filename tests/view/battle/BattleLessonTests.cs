using Brassfold.Cinderlot.Model.Fsm.Battle;
using Brassfold.Cinderlot.Model.Tutorial;
using Brassfold.Cinderlot.View.Battle;
using Cinderlot.Client.View.Tests.Tutorial;

namespace Cinderlot.Client.View.Tests.Battle;

public sealed class BattleLessonTests : BattleScreen
{
    [Theory]
    [InlineData(TutorialEnum.tutorial_2_combat, 6)]
    [InlineData(TutorialEnum.tutorial_3_combat_1, 4)]
    [InlineData(TutorialEnum.tutorial_3_combat_2, 2)]
    [InlineData(TutorialEnum.tutorial_3_combat_3, 2)]
    public void Each_lesson_is_passed_by_doing_what_it_says(TutorialEnum lesson, int lines)
    {
        Begin(lesson, lines);

        Assert.Equal(Enumerable.Range(1, lines).Select(line => $"{lesson}_s{line}"), LearnOverSomeTurns(lesson));
    }

    [Fact]
    public void The_window_is_still_explained_when_a_skill_was_chosen_before_the_first_line()
    {
        Begin(TutorialEnum.tutorial_3_combat_2, lines: 2);
        Shown<SkillView>()[0].Click();

        Assert.Equal(
            ["tutorial_3_combat_2_s1", "tutorial_3_combat_2_s2"], LearnOverSomeTurns(TutorialEnum.tutorial_3_combat_2).Distinct());
        Assert.IsType<CharInfoInBattleState>(Game.Window);
    }

    private void Begin(TutorialEnum lesson, int lines)
    {
        Game.ReachLaterChapters();
        Field.Attack("squad_chief_bucketjaw");
        IEnumerable<TutorialStage> stages = from line in Enumerable.Range(1, lines)
                                            select new TutorialStage(line, $"{lesson}_s{line}", $"{lesson}_s{line}", "person_dial", false);
        Game.Get<ITutorialModelInternal>().SetInfos([new(lesson, default, [.. stages], currentStage: 1)], []);
        Game.RunUntil<UserSelectSkillState>();
    }

    /// <summary>A lesson is silent while others act.</summary>
    private List<string> LearnOverSomeTurns(TutorialEnum lesson)
    {
        List<string> lines = [];
        for (int turn = 1; turn <= 3 && Game.Window is not CharInfoInBattleState; turn++)
        {
            NextTurn();
            lines.AddRange(Game.Learn($"{lesson}-{turn}"));
            if (Game.Window is UserSelectSkillState) Press(Shown<SkipStepButton>().Single());
        }

        return lines;
    }
}

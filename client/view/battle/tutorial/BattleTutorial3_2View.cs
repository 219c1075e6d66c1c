using Brassfold.Cinderlot.Model.Tutorial;
using Brassfold.Cinderlot.View.Tutorial;
using Brassfold.Cinderlot.ViewModel.Tutorial;

namespace Brassfold.Cinderlot.View.Battle;

/// <summary>The second short tutorial about battles: the skills of an enemy.</summary>
public sealed class BattleTutorial3_2View : BattleTutorialView
{
    [Inject]
    public void Initialize(BattleTutorial3_2ViewModel tutorial)
    {
        base.Initialize(tutorial);
        AddStage(tutorial.Intro, 0.1f, () => PressEnemy(Next), () => PointAtEnemy(Next));

        // If a skill against enemies was already selected, the click on the enemy has used this skill and opened no window. The player must
        // then click again.
        AddStage(tutorial.ShowSkills, 0.1f, () => Field.CharInfo.IsOpen ? PointAtSkills() : PointAtEnemy(null));
    }

    private FightMonsterView? Enemy => Field.MonsterSquad.FightMonsterViews.FirstOrDefault(enemy => enemy.ViewModel.Alive.Value);

    private void PressEnemy(Action? andThen)
    {
        Enemy?.OnMonsterPress();
        andThen?.Invoke();
    }

    private AreaView[]? PointAtEnemy(Action? andThen)
    {
        Action press = () => PressEnemy(andThen);
        return Enemy is { } enemy
            ? [Light(enemy), AreaOf([enemy], AreaTypeEnum.FingerHighlighter, press)]
            : null;
    }

    /// <summary>Marks all skills with a single frame, because the player may click any of them.</summary>
    private AreaView[] PointAtSkills() =>
    [
        Fader(Field.CharInfo.Tabs),
        new GroupAreaView(Field.CharInfo.SkillButtons, AreaTypeEnum.FingerHighlighter),
        .. Field.CharInfo.SkillButtons.Select(tab => Invisible(tab, Read(tab))),
    ];

    private Action Read(InfoButton tab) => new Action(tab.Click) + Next;
}

using Brassfold.Cinderlot.ViewModel.Tutorial;

namespace Brassfold.Cinderlot.View.Battle;

/// <summary>The first short tutorial about battles: skills, targets and turns.</summary>
public sealed class BattleTutorial3View : BattleTutorialView
{
    [Inject]
    public void Initialize(BattleTutorial3ViewModel lesson)
    {
        base.Initialize(lesson);
        Teach(lesson.Intro, 0.5f, Next);
        TeachSkills(lesson.ShowSkills);
        TeachUse(lesson.UseSkill);
        TeachTurns(lesson.ShowTurns);
    }
}

using Brassfold.Cinderlot.ViewModel.Tutorial;

namespace Brassfold.Cinderlot.View.Battle;

/// <summary>The first short lesson: skills, targets and turns.</summary>
public sealed class BattleTutorial3View : BattleTutorialView
{
    private BattleTutorial3ViewModel lesson = null!;

    protected override ITutorialProviderViewModel TutorialViewModel => lesson;

    [Inject]
    public void Initialize(BattleTutorial3ViewModel lesson)
    {
        this.lesson = lesson;
        Teach(lesson.Intro, 0.5f, Next);
        TeachSkills(lesson.ShowSkills);
        TeachUse(lesson.UseSkill);
        TeachTurns(lesson.ShowTurns);
    }
}

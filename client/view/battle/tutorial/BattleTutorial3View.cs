using Brassfold.Cinderlot.ViewModel.Tutorial;

namespace Brassfold.Cinderlot.View.Battle;

/// <summary>The first short tutorial about battles: skills, targets and turns.</summary>
public sealed class BattleTutorial3View : BattleTutorialView
{
    [Inject]
    public void Initialize(BattleTutorial3ViewModel tutorial)
    {
        base.Initialize(tutorial);
        AddStage(tutorial.Intro, 0.5f, Next);
        AddSkillStage(tutorial.ShowSkills);
        AddTargetStage(tutorial.UseSkill);
        AddTurnOrderStage(tutorial.ShowTurns);
    }
}

using Brassfold.Cinderlot.ViewModel.Tutorial;

namespace Brassfold.Cinderlot.View.Battle;

/// <summary>The long tutorial about the first battle.</summary>
public sealed class BattleTutorial2View : BattleTutorialView
{
    [Inject]
    public void Initialize(BattleTutorial2ViewModel lesson)
    {
        base.Initialize(lesson);
        Teach(lesson.Intro, 0.5f, Next);
        Teach(lesson.ShowSquad, 0.5f, Next, () => [LitCards, Highlighter(Field.HeroesSquad.Cards, Next)]);
        TeachSkills(lesson.FirstSkill);
        TeachUse(lesson.UseSkill);
        TeachTurns(lesson.ShowTurns);
        TeachAutoControl(lesson.AboutAI);
    }
}

using Brassfold.Cinderlot.ViewModel.Tutorial;

namespace Brassfold.Cinderlot.View.Battle;

/// <summary>
/// The long tutorial about battles. Depending on their test group, players get either this one or three short ones.
/// </summary>
public sealed class BattleTutorial2View : BattleTutorialView
{
    [Inject]
    public void Initialize(BattleTutorial2ViewModel tutorial)
    {
        base.Initialize(tutorial);
        AddStage(tutorial.Intro, 0.5f, Next);
        AddStage(tutorial.ShowSquad, 0.5f, Next, () => [HighlightedCards, Highlighter(Field.HeroesSquad.Cards, Next)]);
        AddSkillStage(tutorial.FirstSkill);
        AddTargetStage(tutorial.UseSkill);
        AddTurnOrderStage(tutorial.ShowTurns);
        AddAutoBattleStage(tutorial.AboutAI);
    }
}

using Brassfold.Cinderlot.View.Tutorial;
using Brassfold.Cinderlot.ViewModel.Tutorial;

namespace Brassfold.Cinderlot.View.Battle;

/// <summary>The third short tutorial about battles: automatic fighting and double speed.</summary>
public sealed class BattleTutorial3_3View : BattleTutorialView
{
    [Inject]
    public void Initialize(BattleTutorial3_3ViewModel tutorial)
    {
        base.Initialize(tutorial);
        AddStage(tutorial.Intro, 0.5f, () =>
        [
            HighlightedCards,
            .. Field.HeroesSquad.FightHeroViews.Where(card => card.ViewModel.Alive.Value).Select(PointAt),
        ]);
        AddStage(tutorial.SpeedUp, 0.5f, Next, () => [Fader(Field.SpeedUp), Highlighter(Field.SpeedUp)]);

        // Lets the player click a hero's name. Any name may be clicked, but the hand points only at the first one.
        AreaView PointAt(BattleHeroCardView card, int index)
        {
            Action startAutoBattle = Next + card.SetAutoControl;
            return index == 0 ? Finger(card.NameRect, startAutoBattle) : Invisible(card.NameRect, startAutoBattle);
        }
    }
}

using Brassfold.Cinderlot.ViewModel.Tutorial;

namespace Brassfold.Cinderlot.View.Battle;

/// <summary>The third: fighting alone, and faster.</summary>
public sealed class BattleTutorial3_3View : BattleTutorialView
{
    private BattleTutorial3_3ViewModel lesson = null!;

    protected override ITutorialProviderViewModel TutorialViewModel => lesson;

    [Inject]
    public void Initialize(BattleTutorial3_3ViewModel lesson)
    {
        this.lesson = lesson;
        Teach(lesson.Intro, 0.5f, () =>
        [
            Fader(Field.HeroesSquad.Cards),
            .. from card in Field.HeroesSquad.FightHeroViews
               where card.ViewModel.Alive.Value
               select Finger(card.NameRect, Next + card.SetAutoControl),
        ]);
        Teach(lesson.SpeedUp, 0.5f, Next, () => [Fader(Field.SpeedUp), Highlighter(Field.SpeedUp)]);
    }
}

using Brassfold.Cinderlot.View.Tutorial;
using Brassfold.Cinderlot.ViewModel.Arena;
using Brassfold.Cinderlot.ViewModel.Tutorial;

namespace Brassfold.Cinderlot.View.Arena;

/// <summary>The tutorial about the arena. At its end, the player chooses the name that other players see.</summary>
public sealed class ArenaTutorialView : CanvasTutorialProviderView
{
    private RectTransform heroesSquadRect = null!;
    private RectTransform ratingRect = null!;
    private RectTransform shopButtonRect = null!;

    [Inject]
    public void Initialize(ArenaTutorialViewModel tutorial, IArenaViewModel arena, IPlayerInfoModel player)
    {
        base.Initialize(tutorial);
        AddStage(tutorial.Start, 0.2f, Next);
        AddStage(tutorial.Squad, 1, Next, () => [Fader(heroesSquadRect, Next), Highlighter(heroesSquadRect, Next)]);
        AddStage(tutorial.Ranking, 0.2f, Next, () => [Fader(ratingRect, Next), Highlighter(ratingRect, Next)]);
        AddStage(tutorial.Shop, 0.2f, Next, () => [Fader(shopButtonRect, Next), Highlighter(shopButtonRect, Next + arena.OpenShop)]);
        AddStage(tutorial.End, 0.2f, () =>
        {
            Next();
            if (!player.IsNameSelected.Value) arena.ToRenamePlayerWindow();
        });
    }
}

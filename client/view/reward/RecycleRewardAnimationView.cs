using Brassfold.Cinderlot.ViewModel.Reward;

namespace Brassfold.Cinderlot.View.Reward;

/// <summary>A thing trembles and bursts into its parts; a plan does so on its blue paper.</summary>
public sealed class RecycleRewardAnimationView : RewardAnimationView<IRecycleAnimationViewModel>
{
    private ShatteredImage thing = null!;
    private SceneObject paper = null!;

    protected override void Prepare()
    {
        thing.Sprite = GetIcon();
        paper.SetActive(ViewModel.IsBlueprint);
    }
}

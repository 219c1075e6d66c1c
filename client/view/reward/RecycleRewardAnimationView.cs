using Brassfold.Cinderlot.ViewModel.Reward;

namespace Brassfold.Cinderlot.View.Reward;

/// <summary>Plays the animation of an item that bursts into its parts. A design also shows its blue paper.</summary>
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

using Brassfold.Cinderlot.ViewModel.Reward;

namespace Brassfold.Cinderlot.View.Reward;

/// <summary>
/// Plays the animation of a recycled item that bursts into its parts. If the player gets a blueprint, blue paper is visible behind the
/// item.
/// </summary>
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

using Brassfold.Cinderlot.ViewModel.Reward;

namespace Brassfold.Cinderlot.View.Reward;

/// <summary>Plays the animation of gems that fall onto a heap behind the pack that the player has bought.</summary>
public sealed class HardOfferRewardAnimationView : RewardAnimationView<IHardOfferAnimationViewModel>
{
    private Image icon = null!;

    protected override void Prepare() => icon.Sprite = GetIcon();
}

using Brassfold.Cinderlot.ViewModel.Reward;

namespace Brassfold.Cinderlot.View.Reward;

/// <summary>Plays the animation of a chest that opens, with the icon of the chest that the player has selected.</summary>
public sealed class ChestRewardAnimationView : RewardAnimationView<IChestAnimationViewModel>
{
    private const string DefaultAnimation = "chest_open";

    private Image icon = null!;
    private SoundFromAnimator reveal = null!;

    protected override void Prepare()
    {
        icon.Sprite = GetIcon();
        reveal.Sound = $"play_reveal_{ViewModel.Rarity.LowerName()}";
        if (ViewModel.AnimationKey != DefaultAnimation)
            Log.Warning($"The chest animation \"{ViewModel.AnimationKey}\" does not exist, so \"{DefaultAnimation}\" is played", this);
    }
}

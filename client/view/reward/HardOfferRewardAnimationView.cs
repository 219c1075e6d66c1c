using Brassfold.Cinderlot.ViewModel.Reward;

namespace Brassfold.Cinderlot.View.Reward;

/// <summary>Gems fall onto a heap, row by row, whatever the pack.</summary>
public sealed class HardOfferRewardAnimationView : RewardAnimationView<IHardOfferAnimationViewModel>;

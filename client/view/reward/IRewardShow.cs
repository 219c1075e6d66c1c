namespace Brassfold.Cinderlot.View.Reward;

/// <summary>
/// Marks a window that shows a reward. The money counter may cover such a window, because the window closes as soon as the player has taken
/// the reward.
/// </summary>
public interface IRewardShow;

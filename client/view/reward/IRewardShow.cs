namespace Brassfold.Cinderlot.View.Reward;

/// <summary>
/// Marks a reward window or its scene. The money counter may cover these, because they close as soon as the player has taken the reward.
/// </summary>
public interface IRewardShow;

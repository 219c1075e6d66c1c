namespace Brassfold.Cinderlot.View.Reward;

/// <summary>Marks a window or scene that closes as soon as the player has taken the reward.</summary>
public interface IRewardShow;

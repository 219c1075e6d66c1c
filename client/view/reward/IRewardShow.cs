namespace Brassfold.Cinderlot.View.Reward;

/// <summary>A window or a scene that is over once the reward has been taken.</summary>
public interface IRewardShow;

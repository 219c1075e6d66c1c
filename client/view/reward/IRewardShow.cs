namespace Brassfold.Cinderlot.View.Reward;

/// <summary>
/// Marks a window that shows a reward. The money counter may cover such a window, because coins fly to the counter when the window closes.
/// </summary>
public interface IRewardShow;

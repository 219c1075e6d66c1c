namespace Brassfold.Cinderlot.Model.Reward;

/// <summary>
/// Reports the currencies of a reward before the reward is shown. The displayed balances can therefore wait for the animation of the coins.
/// </summary>
public interface ICurrencyRewardProvider
{
    event Action<ICurrencyInfo> OnCurrencyRewardAdded;

    /// <summary>
    /// Raised when another player has logged in. The reported rewards are discarded, so the displayed balances must not wait for them any
    /// longer.
    /// </summary>
    event Action OnCleared;
}

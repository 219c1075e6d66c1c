namespace Brassfold.Cinderlot.Model.Reward;

/// <summary>
/// Reports the currencies of a reward before the reward is shown. The displayed balances can therefore wait until the player takes it.
/// </summary>
public interface ICurrencyRewardProvider
{
    event Action<ICurrencyInfo> OnCurrencyRewardAdded;

    /// <summary>
    /// Raised when another player has logged in or the player's data were deleted. The reported rewards are discarded, so the displayed
    /// balances must not wait for them any longer.
    /// </summary>
    event Action OnCleared;
}

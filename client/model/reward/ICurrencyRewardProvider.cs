namespace Brassfold.Cinderlot.Model.Reward;

/// <summary>
/// Reports the currencies in a reward before they are shown, so that the counters can wait for the animation of the coins.
/// </summary>
public interface ICurrencyRewardProvider
{
    event Action<ICurrencyInfo> OnCurrencyRewardAdded;

    /// <summary>Raised when another player has logged in. The coins of the reported currencies will not be shown.</summary>
    event Action OnCleared;
}

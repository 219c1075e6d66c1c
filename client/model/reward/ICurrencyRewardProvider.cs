namespace Brassfold.Cinderlot.Model.Reward;

/// <summary>Announces money that is on its way, so that the counters can wait for its coins.</summary>
public interface ICurrencyRewardProvider
{
    event Action<ICurrencyInfo> OnCurrencyRewardAdded;

    /// <summary>What was announced belonged to another player, and its coins will never fly.</summary>
    event Action OnCleared;
}

namespace Brassfold.Cinderlot.Model.Reward;

/// <summary>Announces money that is on its way, so that the counters can wait for its coins.</summary>
public interface ICurrencyRewardProvider
{
    event Action<ICurrencyInfo> OnCurrencyRewardAdded;
}

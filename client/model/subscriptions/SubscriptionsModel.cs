using Brassfold.Cinderlot.Model.Client;
using Brassfold.Cinderlot.Model.Fsm;
using Brassfold.Cinderlot.Model.Manor;
using Brassfold.Cinderlot.Model.Reward;

namespace Brassfold.Cinderlot.Model.Subscriptions;

public interface ISubscriptionsModel
{
    bool IsAnySubscriptionsReady { get; }

    /// <summary>Whether the client is waiting for a claimed reward. The reward will open automatically.</summary>
    bool IsClaiming { get; }

    /// <summary>The remaining days of the subscription whose reward was claimed last.</summary>
    int DaysLeft { get; }

    void InitData(IReadOnlyList<ISubscriptionItem> subscriptions);
    void AddSubscriptions(IReadOnlyList<ISubscriptionItem> subscriptions);

    /// <summary>Claims the first reward that is due, and returns to the previous state.</summary>
    void OnRewardWait();
}

/// <summary>Claims the daily rewards of the player's subscriptions.</summary>
public sealed class SubscriptionsModel(
    IClient client,
    IRewardModel rewards,
    IPlayerResourcesModel resources,
    IPlayerCurrenciesModelInternal currencies,
    IAccessibilityStatesModel gate,
    INestedStateMachine windows) : ISubscriptionsModel
{
    private List<ISubscriptionItem> items = [];
    private ISubscriptionItem? current;

    public bool IsAnySubscriptionsReady => items.Exists(item => item.IsReady);

    public bool IsClaiming { get; private set; }

    public int DaysLeft => current?.DaysLeft ?? 0;

    public void InitData(IReadOnlyList<ISubscriptionItem> subscriptions)
    {
        items = [.. subscriptions];
        IsClaiming = false;
    }

    public void AddSubscriptions(IReadOnlyList<ISubscriptionItem> subscriptions) => items.AddRange(subscriptions);

    public void OnRewardWait()
    {
        if (items.Find(item => item.IsReady) is { } due)
        {
            current = due;

            // The subscription is removed from the list until the server responds. Otherwise its reward would be claimed again in the next
            // frame.
            items.Remove(due);
            IsClaiming = true;
            client.Session.GetSubscriptionsRewardsAsync(due.Key).ContinueWithCallbacks(granted => Receive(due, granted));
        }

        windows.Event(ShowSubscriptionRewardState.RewardShowed);
    }

    private void Receive(ISubscriptionItem item, ISubscriptionItem granted)
    {
        IsClaiming = false;
        item.UpdateData(granted);
        items.Add(item);

        ISubscriptionRewards goods = granted.SubscriptionRewards[0];
        foreach ((CurrencyEnum currency, int amount) in goods.Currency) currencies.Add(currency, amount);
        foreach ((ResourceEnum resource, float amount) in goods.Resources) resources.AddResources(resource, amount, force: false);
        rewards.AddRewardToQueue(new RewardArgs(RewardSourceEnum.Subscription)
        {
            HeaderKey = item.Key + "_name",
            Currency = [.. goods.Currency.Select(money => new CurrencyInfo(money.Key, money.Value))],
            Resources = [.. goods.Resources.Select(stock => new ResourceInfo(stock.Key, (int)stock.Value))],
        });
        gate.TryOpen();
    }
}

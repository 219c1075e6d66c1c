using Brassfold.Cinderlot.Model.Client;
using Brassfold.Cinderlot.Model.Fsm.Downtown;
using Brassfold.Cinderlot.Model.Quests;
using Brassfold.Cinderlot.Model.Reward;
using Brassfold.Cinderlot.Model.Shop;
using Brassfold.Cinderlot.Model.Subscriptions;
using Brassfold.Cinderlot.Model.Workshop;

namespace Brassfold.Cinderlot.Model.Fsm;

public interface IAccessibilityStatesModel
{
    /// <summary>Opens the most urgent of the waiting pop-ups that the current state allows.</summary>
    void TryOpen();
}

/// <summary>Opens waiting pop-ups automatically, one at a time and only over states that allow them.</summary>
public sealed class AccessibilityStatesModel(INestedStateMachine windows, IClient client) : IAccessibilityStatesModel, ITickable
{
    private BaseAccessibility[] accessibilities = [];
    private bool transitionRequire;

    [Inject]
    public void Initialize(
        IRewardModel rewardModel,
        ICraftResultWindowModel craftResult,
        IAddedStatsWindowModel addedStatsModel,
        IQuestManager questManagerModel,
        ISubscriptionsModel subscriptions,
        IServiceConnectOfferModel serviceConnectOfferModel,
        IRateUsModel rateUsModel,
        IShopModel shopModel,
        IPromocodeModel promocodeModel)
    {
        // Sorted by priority. The most urgent pop-up comes first.
        accessibilities =
        [
            new RewardAccessibility(rewardModel, craftResult, windows),
            new AddedStatsAccessibility(addedStatsModel, windows),
            new QuestDialogueAccessibility(questManagerModel, windows),
            new SubscriptionAccessibility(subscriptions, windows),
            new RateUsAccessibility(rateUsModel, windows),
            new ServiceConnectAccessibility(serviceConnectOfferModel, windows),
            new SpecialOfferAccessibility(shopModel, subscriptions, windows),
            new PromocodeAccessibility(promocodeModel, windows),
        ];
        windows.OnStateChanged += Windows_OnStateChanged;
        Validate();
    }

    public void TryOpen()
    {
        if (windows is { IsRunning: true, CurrentState: { } state }) FindDue(state.GetType())?.Apply();
        else transitionRequire = true;
    }

    public void Tick()
    {
        if (!transitionRequire) return;

        transitionRequire = false;
        TryOpen();
    }

    private BaseAccessibility? FindDue(Type state) => Array.Find(accessibilities, entry => entry.Check(state));

    private void Windows_OnStateChanged(Type? fromState, Type toState, Args? args)
    {
        if (toState.IsAssignableTo(typeof(IDowntownEntryState)) && client.IsSessionExist) client.Session.SetQuestDowntownEntry();

        // The new state has not been entered yet, so the pop-up opens at the next tick.
        transitionRequire |= FindDue(toState) is not null;
    }

    private void Validate()
    {
        foreach ((Type marker, int count) in accessibilities.CountBy(entry => entry.State))
            if (count > 1)
                Log.Error($"Equal accessibility state are not available, - {marker.Name}");
    }
}

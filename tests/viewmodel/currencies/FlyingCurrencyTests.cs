/*
 * Checks that a counter holds back queued rewards until their currency has been received, while
 * the balance already includes them.
 */
using Brassfold.Cinderlot.Model.Quests;
using Brassfold.Cinderlot.Model.Reward;
using Brassfold.Cinderlot.ViewModel.Currencies;
using NSubstitute;

namespace Cinderlot.Client.ViewModel.Tests.Currencies;

public class FlyingCurrencyTests
{
    [Theory]
    [InlineData(CurrencyEnum.Soft, 1)]
    [InlineData(CurrencyEnum.Exp, 0)] // experience does not fly to a counter
    public void The_counter_for_coins_adds_a_reward_only_when_the_flying_coins_have_reached_it(CurrencyEnum currency, int flights)
    {
        var balances = new PlayerCurrenciesModel();
        var rewards = new RewardModel(new NestedStateMachine());
        var shown = new PlayerCurrenciesViewModel(balances, [rewards], Substitute.For<IQuestManager>());
        var phantom = new PhantomCurrencyRecieverViewModel(shown);
        int landed = 0;
        phantom.SoftViewModel.OnFlyingCurrencyRecieved += _ => landed++;

        balances.Set(currency, 500);
        rewards.AddRewardToQueue(
            new(RewardSourceEnum.Quests) { Currency = [new CurrencyInfo(currency, 30), new CurrencyInfo(currency, 70)] });
        // 500 minus the pending 30 and 70 leaves 400.
        Assert.Equal(400, shown.Currencies[currency].Value);

        // Receiving 30 releases that part alone, so the counter shows 430. Only the coins also
        // raise the flying event; experience reaches the same value without it.
        new CurrencyRecieversMediator([], phantom, shown).Recieve(new(currency, 30));
        Assert.Equal((430, flights), (shown.Currencies[currency].Value, landed));

        balances.Set(currency, 69);
        // With 70 still pending, a balance of 69 would give -1, but the counter stops at 0.
        Assert.Equal(0, shown.Currencies[currency].Value);
    }
}

using Brassfold.Cinderlot.Model.Reward;
using NSubstitute;

namespace Cinderlot.Client.Model.Tests.Reward;

public class RewardModelTests
{
    [Fact]
    public void Rewards_are_shown_one_at_a_time_and_taking_the_last_one_closes_the_window()
    {
        var windows = Substitute.For<INestedStateMachine>();
        var rewards = new RewardModel(windows);
        List<int> announced = [];
        List<RewardSourceEnum> shown = [];
        rewards.OnCurrencyRewardAdded += money => announced.Add(money.Amount);
        rewards.CurrentReward.Bind(reward => shown.Add(reward!.Source));

        rewards.AddRewardToQueue(new(RewardSourceEnum.WinBattle) { Currency = [new CurrencyInfo(CurrencyEnum.Soft, 10)] });
        rewards.AddRewardToQueue(new(RewardSourceEnum.Quests) { FameLevelReached = 2 }); // An empty reward is not shown.
        rewards.AddRewardToQueue(new(RewardSourceEnum.Avanpost) { Fame = 5 });
        rewards.ApplyQueueReward();
        rewards.ApplyQueueReward();
        Assert.Equal([RewardSourceEnum.WinBattle], shown);

        rewards.TakeButtonPressed();
        Assert.Empty(windows.ReceivedCalls());
        rewards.TakeButtonPressed();

        Assert.Equal([RewardSourceEnum.WinBattle, RewardSourceEnum.Avanpost], shown);
        Assert.Equal([10], announced);
        windows.Received(1).Event(RewardModel.Take, requireTransition: false);
    }
}

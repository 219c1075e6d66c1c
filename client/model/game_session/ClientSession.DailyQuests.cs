using Brassfold.Cinderlot.Model.DailyQuests;
using Brassfold.Cinderlot.Model.Reward;
using Tarnel.Rpc;

namespace Brassfold.Cinderlot.Model.Client;

public partial interface IClientSession
{
    void GetDailyQuestsInitData();
    void GetDailyQuestsRewards(DailyGroupEnum groupType);
}

public sealed partial class ResponseHandlerModel
{
    public IDailyQuestsModelInternal DailyQuestsModel => Get<IDailyQuestsModelInternal>();
}

public sealed partial class ClientSession
{
    public void GetDailyQuestsInitData() =>
        ExecuteAsync(Calls.GetDailyQuestsInitData, Models.Clock.GetLocalNow().DateTime).ContinueWithCallbacks(
            quests => Models.DailyQuestsModel.InitQuests(ConvertTaskGroup(quests.Day), ConvertTaskGroup(quests.Week)));

    public void GetDailyQuestsRewards(DailyGroupEnum groupType) =>
        ExecuteAsync(Calls.GetDailyQuestsRewards, (int)groupType).ContinueWithCallbacks(response =>
        {
            if (response.Reward is { } reward) AddReward(reward, RewardSourceEnum.DailyQuests);
            Models.DailyQuestsModel.OnRewardsReceived(groupType, response.Score, response.RewardedScore);
        });

    [RemotingMethod(nameof(Pushes.DailyQuestsChanges))]
    public void DailyQuestsChanges(Msg.DailyQuestsChamgesMessage message)
    {
        foreach (Msg.DailyQuestChangeProgressMessage change in message.Changes)
            Models.DailyQuestsModel.UpdateProgress((DailyGroupEnum)change.Group, (TaskTypeEnum)change.Type, change.Progress, change.Reward);
    }

    private static RewardDrop ConvertContent(Msg.ContainDrop content) => new(
        content.Resources.KeyedBy<ResourceEnum, int>(),
        content.Currencies.KeyedBy<CurrencyEnum, int>(),
        [.. content.Items.Select(ItemFactory.GetItem)]);

    private static TaskInfo ConvertTask(Msg.DailyQuestTaskProgressMessage task) =>
        new((TaskTypeEnum)task.Type, task.Progress, [.. task.Tiers.Select(tier => new TaskTier(tier.Difficulty, tier.Reward))], task.Meta);

    private TaskGroupInfo? ConvertTaskGroup(Msg.DailyQuestGroupMessage? group)
    {
        if (group is null) return null;

        var timer = new TimerModel(Models.Clock);
        timer.Initialize(group.Timer);
        return new TaskGroupInfo(
            group.Score,
            group.RewardedScore,
            timer,
            [.. group.Tasks.Select(ConvertTask)],
            [.. group.Rewards.Select(chest => new RewardInfo(chest.Key, chest.Art, chest.Threshold, ConvertContent(chest.Content)))]);
    }
}

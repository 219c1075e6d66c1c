using Tarnel.Rpc;

namespace Brassfold.Cinderlot.Lib;

public partial class ServerSession
{
    /// <summary>Replaces the daily and weekly tasks whose period has ended, and returns the current ones.</summary>
    /// <param name="dateTime">The time on the player's clock.</param>
    [RemotingMethod(nameof(Calls.GetDailyQuestsInitData))]
    public Msg.DailyQuestsMessage GetDailyQuestsInitData(DateTime dateTime)
    {
        DailyQuestsModel model = modelPlayer.DailyQuests;
        model.UpdateQuests(dateTime, modelPlayer.DungeonLevel);
        model.RegisterEventSilent(TaskTypeEnum.task_enter);
        return new(GetDailyGroup(model.Day!, DailyGroupEnum.daily), GetDailyGroup(model.Week!, DailyGroupEnum.weekly));
    }

    [RemotingMethod(nameof(Calls.GetDailyQuestsRewards))]
    public Msg.GetDailyQuestsRewardsResponse GetDailyQuestsRewards(int group)
    {
        // The rewards are created before the chests are marked as claimed. If a faulty table row causes an exception, the player can
        // therefore claim the chests later.
        DailyQuestsModel model = modelPlayer.DailyQuests;
        var groupType = (DailyGroupEnum)group;
        ParsedReward reward = ParseReward(model.GetDueChests(groupType).SelectMany(chest => chest.Content), openChests: true);

        return model.GetRewards(groupType, out int score, out int rewardedScore) is { Count: > 0 }
            ? new(score, rewardedScore, Grant(reward, silent: false))
            : new();
    }

    private static Msg.DailyQuestTaskProgressMessage GetDailyTask(Model.Dailys.QuestInfo quest) => new()
    {
        Type = (int)quest.Task.Type,
        Progress = quest.Progress,
        Meta = quest.Meta,
        Tiers = { quest.Task.Tiers.Select(tier => new Msg.DailyQuestTierMessage(tier.Difficulty, tier.Reward)) },
    };

    private void DailyQuests_OnProgressChange(IEnumerable<DailyQuestChangeProgress> changes) =>
        Send(Pushes.DailyQuestsChanges, new Msg.DailyQuestsChamgesMessage(changes.Select(change =>
            new Msg.DailyQuestChangeProgressMessage((int)change.TaskType, (int)change.Group, change.Progress, change.Reward))));

    private Msg.DailyQuestGroupMessage GetDailyGroup(DailyQuestGroup group, DailyGroupEnum groupType) => new()
    {
        Timer = TimerMessageFactory.Create(group.Interval),
        Score = group.Score,
        RewardedScore = group.RewardedScore,
        Tasks = { group.Quests.Select(GetDailyTask) },
        Rewards =
        {
            from chest in modelPlayer.DailyQuests.GetChests(groupType, @group)
            select new Msg.QuestReward(chest.Key, chest.Art, chest.Threshold, PreviewChest(chest))
        },
    };

    /// <summary>
    /// Describes the contents of a chest, except for heroes. Random items are only examples, because they are created again when the player
    /// claims the chest. Chests inside it are not opened until then.
    /// </summary>
    private Msg.ContainDrop PreviewChest(IQuestReward chest)
    {
        ParsedReward content = ParseReward(chest.Content.Where(drop => drop.DropType != ItemDropType.Character));
        return new Msg.ContainDrop
        {
            Currencies = { content.Currencies.ToDictionary(pair => (int)pair.Key, pair => pair.Value) },
            Resources = { content.Resources.ToDictionary(pair => (int)pair.Key, pair => (int)pair.Value) },
            Items = { ItemMessageFactory.Create(content.Items, stuff) },
        };
    }
}

namespace Brassfold.Cinderlot.Model.Reward;

/// <summary>The source of a reward. The look of the reward window depends on it.</summary>
public enum RewardSourceEnum
{
    Default,
    Subscription,
    Specialoffer,
    ShopHard,
    Avanpost,
    WinBattle,
    ArenaSeason,
    Tutorial,
    Quests,
    SocialBind,
    Recycle,
    Promocode,
    DailyQuests,
}

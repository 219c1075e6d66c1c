namespace Brassfold.Cinderlot.Model.Reward;

/// <summary>The source of a reward. It determines the animation before the reward window.</summary>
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

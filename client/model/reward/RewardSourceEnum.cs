namespace Brassfold.Cinderlot.Model.Reward;

/// <summary>What gave a reward; the window dresses itself by it.</summary>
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

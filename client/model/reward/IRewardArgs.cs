using Brassfold.Cinderlot.Model.Creatures.Hero;
using Brassfold.Cinderlot.Model.Items;

namespace Brassfold.Cinderlot.Model.Reward;

/// <summary>The contents of a reward. One window shows all of them.</summary>
public interface IRewardArgs
{
    bool IsReady { get; }
    string HeaderKey { get; }
    RewardSourceEnum Source { get; }
    string? GraphicsKey { get; }
    IItem? TitleItem { get; }
    int FameLevelReached { get; }
    int FactionLevelReached { get; set; }
    int Fame { get; set; }

    /// <summary>The key of a faction, and how much reputation the player has gained with it.</summary>
    IPair<string, int>? Faction { get; }

    IReadOnlyList<IItem> Items { get; }
    IReadOnlyList<ICurrencyInfo> Currency { get; }
    IReadOnlyList<IResourceInfo> Resources { get; }
    IReadOnlyList<IHero> Heroes { get; }
    bool IsTutorial { get; set; }

    bool IsEmpty();
}

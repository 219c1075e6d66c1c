using Brassfold.Cinderlot.Model.Creatures.Hero;
using Brassfold.Cinderlot.Model.Items;

namespace Brassfold.Cinderlot.Model.Reward;

/// <summary>Everything that one event gave, to be shown in one window.</summary>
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

    /// <summary>A faction's key and the standing gained with it.</summary>
    IPair<string, int>? Faction { get; }

    IReadOnlyList<IItem> Items { get; }
    IReadOnlyList<ICurrencyInfo> Currency { get; }
    IReadOnlyList<IResourceInfo> Resources { get; }
    IReadOnlyList<IHero> Heroes { get; }
    bool IsTutorial { get; set; }

    bool IsEmpty();
}

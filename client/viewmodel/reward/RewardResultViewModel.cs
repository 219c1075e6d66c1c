using Brassfold.Cinderlot.Model.Creatures.Hero;
using Brassfold.Cinderlot.Model.Items;
using Brassfold.Cinderlot.Model.Reward;
using Brassfold.Cinderlot.ViewModel.Items;

namespace Brassfold.Cinderlot.ViewModel.Reward;

public interface IRewardResultViewModel
{
    IReadOnlyList<ICellContentBaseViewModel> Items { get; }
    IReadOnlyList<IHero> Heroes { get; }
    IReadOnlyList<ICurrencyInfo> Currency { get; }
    IReadOnlyList<IResourceInfo> Resources { get; }
    IPair<string, int>? Faction { get; }
    int FactionLevelReached { get; }
    int Fame { get; }
    int FameLevelReached { get; }
    string HeaderKey { get; }

    /// <summary>
    /// The opening animation of the chest that contained the reward. Null if the reward does not come from a chest or if the chest has no
    /// animation.
    /// </summary>
    string? AnimationKey { get; }

    /// <summary>The rarity of the item that was opened or dismantled.</summary>
    RarityEnum Rarity { get; }

    /// <summary>The path of the image of the item that was opened, bought or dismantled.</summary>
    string? IconSpritePath { get; }

    bool IsReady { get; }
    bool IsEmpty { get; }
    bool IsTutorial { get; }
}

/// <summary>The contents of the reward window.</summary>
public sealed class RewardResultViewModel(IRewardArgs reward) : IRewardResultViewModel
{
    public IReadOnlyList<ICellContentBaseViewModel> Items { get; } = [.. reward.Items.Select(item => ItemViewModelFactory.Create(item))];

    public IReadOnlyList<IHero> Heroes => reward.Heroes;

    public IReadOnlyList<ICurrencyInfo> Currency => reward.Currency;

    public IReadOnlyList<IResourceInfo> Resources => reward.Resources;

    public IPair<string, int>? Faction => reward.Faction;

    public int FactionLevelReached => reward.FactionLevelReached;

    public int Fame => reward.Fame;

    public int FameLevelReached => reward.FameLevelReached;

    public string HeaderKey => reward.HeaderKey;

    public string? AnimationKey =>
        reward.TitleItem is IAnimationHavingItem { AnimationKey: var key } && !"none".Equals(key, StringComparison.OrdinalIgnoreCase)
            ? key
            : null;

    public RarityEnum Rarity => reward.TitleItem?.Rarity ?? RarityEnum.Common;

    public string? IconSpritePath => reward.TitleItem is { } item ? ItemViewModelFactory.Create(item).IconSpritePath : reward.GraphicsKey;

    public bool IsReady => reward.IsReady;

    public bool IsEmpty => reward.IsEmpty();

    public bool IsTutorial => reward.IsTutorial;
}

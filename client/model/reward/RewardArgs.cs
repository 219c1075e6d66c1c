using Brassfold.Cinderlot.Model.Creatures.Hero;
using Brassfold.Cinderlot.Model.Items;

namespace Brassfold.Cinderlot.Model.Reward;

/// <inheritdoc cref="IRewardArgs"/>
public sealed class RewardArgs(RewardSourceEnum source) : IRewardArgs
{
    public RewardSourceEnum Source { get; set; } = source;

    public bool IsReady { get; init; } = true;

    public string HeaderKey { get; set; } = "";

    public string? GraphicsKey { get; set; }

    public IItem? TitleItem { get; init; }

    public int FameLevelReached { get; init; }

    public int FactionLevelReached { get; set; }

    public int Fame { get; set; }

    public IPair<string, int>? Faction { get; init; }

    public List<IItem> Items { get; init; } = [];

    public List<ICurrencyInfo> Currency { get; init; } = [];

    public List<IResourceInfo> Resources { get; init; } = [];

    public List<IHero> Heroes { get; init; } = [];

    public bool IsTutorial { get; set; }

    IReadOnlyList<IItem> IRewardArgs.Items => Items;

    IReadOnlyList<ICurrencyInfo> IRewardArgs.Currency => Currency;

    IReadOnlyList<IResourceInfo> IRewardArgs.Resources => Resources;

    IReadOnlyList<IHero> IRewardArgs.Heroes => Heroes;

    public bool IsEmpty() => Items.Count + Currency.Count + Resources.Count + Heroes.Count == 0 && Fame == 0 && Faction is null;

    public override string ToString() => string.Concat(Lines().Select(line => line + "\n"));

    private IEnumerable<string> Lines()
    {
        yield return $"Is IsReady - {IsReady}";
        yield return $"Is tutorial - {IsTutorial}";
        if (Fame != 0) yield return $"Fame - {Fame}";
        if (Faction is not null) yield return $"Faction - {Faction.Key} : {Faction.Value}";
        foreach (IItem item in Items) yield return $"Item - {item.Key}";
        foreach (ICurrencyInfo currency in Currency) yield return $"Currency - {currency.Type} : {currency.Amount}";
        foreach (IResourceInfo resource in Resources) yield return $"Resources - {resource.Type} : {resource.Amount}";
        foreach (IHero hero in Heroes) yield return $"Hero - {hero.Key}";
    }
}

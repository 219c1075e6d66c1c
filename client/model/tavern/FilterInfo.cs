using Brassfold.Cinderlot.Model.Creatures.Hero;

namespace Brassfold.Cinderlot.Model.Tavern;

public interface IFilterInfo
{
    bool IsActive { get; }

    bool IsMatch(IHero item);
}

/// <summary>Filters the heroes by rarity and class. A promoted hero also matches the base class from which he was promoted.</summary>
public sealed class FilterInfo(List<RarityEnum> rarities, List<string> classes, IReadOnlyList<HeroClassInfo> allHeroClassInfos)
    : IFilterInfo
{
    public bool IsActive => rarities.Count + classes.Count > 0;

    public bool IsMatch(IHero item) =>
        (rarities.Count == 0 || rarities.Contains(item.Rarity)) && (classes.Count == 0 || IsListed(item.Key));

    private bool IsListed(string classKey) =>
        classes.Contains(classKey) || allHeroClassInfos.Any(info => info.ClassKey == classKey && classes.Contains(info.BaseClassKey));
}

using Brassfold.Cinderlot.Model.Price;

namespace Brassfold.Cinderlot.Model.Tavern;

public interface IPromoteHeroData
{
    IReadOnlyList<Skill> Skills { get; }
    string Class { get; }
    CharacterRoleEnum Role { get; }
    IPrice UpgradePrice { get; }
}

/// <summary>One class that a hero can be promoted to.</summary>
public sealed record PromoteHeroData(IReadOnlyList<Skill> Skills, string Class, CharacterRoleEnum Role, IPrice UpgradePrice)
    : IPromoteHeroData;

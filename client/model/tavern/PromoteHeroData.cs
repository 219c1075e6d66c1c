using Brassfold.Cinderlot.Model.Price;

namespace Brassfold.Cinderlot.Model.Tavern;

public interface IPromoteHeroData
{
    IReadOnlyList<Skill> Skills { get; }
    string Class { get; }
    CharacterRoleEnum Role { get; }
    IPrice UpgradePrice { get; }
}

/// <summary>A class to which a hero can be promoted.</summary>
public sealed record PromoteHeroData(IReadOnlyList<Skill> Skills, string Class, CharacterRoleEnum Role, IPrice UpgradePrice)
    : IPromoteHeroData;

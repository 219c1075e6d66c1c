namespace Brassfold.Cinderlot.Lib.Model;

/// <summary>A hero whom the player can hire in the tavern. His stats are only ranges until he is hired.</summary>
public sealed class Recruit
{
    public Recruit(
        ulong id,
        string classKey,
        string appearanceKey,
        RarityEnum rarity,
        string name,
        CharacterRoleEnum role,
        IReadOnlyDictionary<StatType, (decimal Min, decimal Max)> stats,
        IReadOnlyDictionary<StatType, decimal> statChances,
        decimal powerMin,
        decimal powerMax,
        IReadOnlyList<Skill> skills,
        Price.Price hirePriceSoft,
        Price.Price hirePriceHard)
    {
        if (string.IsNullOrEmpty(classKey)) throw new ArgumentException("Argument is null or empty", nameof(classKey));
        if (string.IsNullOrEmpty(appearanceKey)) throw new ArgumentException("Argument is null or empty", nameof(appearanceKey));
        if (rarity == RarityEnum.None) throw new ArgumentException($"{rarity} is not rarity actually", nameof(rarity));
        if (string.IsNullOrEmpty(name)) throw new ArgumentException("Arument is null or empty", nameof(name));
        if (role == CharacterRoleEnum.None) throw new ArgumentException($"{role} is not character role actually", nameof(role));

        Id = id;
        ClassKey = classKey;
        AppearanceKey = appearanceKey;
        Rarity = rarity;
        Name = name;
        Role = role;
        StatsMin = [.. stats.Select(stat => StatFactory.Create(stat.Key, stat.Value.Min))];
        StatsMax = [.. stats.Select(stat => StatFactory.Create(stat.Key, stat.Value.Max))];
        StatChances = statChances;
        PowerMin = powerMin;
        PowerMax = powerMax;
        Skills = skills;
        HirePriceSoft = hirePriceSoft;
        HirePriceHard = hirePriceHard;
    }

    public ulong Id { get; }

    public string ClassKey { get; }

    public string AppearanceKey { get; }

    public RarityEnum Rarity { get; }

    public string Name { get; }

    public CharacterRoleEnum Role { get; }

    public IReadOnlyList<IReadOnlyStat> StatsMin { get; }

    /// <summary>The maximum of each stat, in the same order as in <see cref="StatsMin"/>.</summary>
    public IReadOnlyList<IReadOnlyStat> StatsMax { get; }

    /// <summary>The share of all stat points that each main stat gets.</summary>
    public IReadOnlyDictionary<StatType, decimal> StatChances { get; }

    public decimal PowerMin { get; }

    public decimal PowerMax { get; }

    public IReadOnlyList<Skill> Skills { get; }

    public Price.Price HirePriceSoft { get; }

    public Price.Price HirePriceHard { get; }

    /// <summary>Whether the recruit is free. In the tavern, only recruits from contracts are free.</summary>
    public bool IsFree => IsNothing(HirePriceSoft) && IsNothing(HirePriceHard);

    private static bool IsNothing(Price.Price price) => price.PriceUnits.Single() is QuantitativePriceUnit { Amount: 0 };
}

namespace Brassfold.Cinderlot.Lib.Model;

/// <summary>
/// The bonuses that a talisman gets for new levels. They are drawn before they are applied, so that a faulty table leaves the talisman
/// unchanged.
/// </summary>
public sealed class TalismanGains
{
    private readonly Dictionary<StatType, decimal> stats = [];
    private readonly List<string> perks = [];

    public IReadOnlyDictionary<StatType, decimal> Stats => stats;

    public IReadOnlyList<string> Perks => perks;

    /// <summary>Draws one bonus for each given level.</summary>
    public static TalismanGains Roll(IReadOnlyList<TalismanBonuses> bonuses, IEnumerable<int> levels, Random random)
    {
        var gains = new TalismanGains();
        foreach (int level in levels)
            gains.Add(bonuses.Where(row => row.TalismanLevel == level).GetRandomItemWithWeight(row => row.BonusWeight, random), random);
        return gains;
    }

    public void ApplyTo(TalismanItem talisman)
    {
        foreach (string perk in perks)
            talisman.AddPerk(perk);
        foreach ((StatType type, decimal value) in stats)
            talisman.AddStatBonus(type, value);
    }

    private void Add(TalismanBonuses bonus, Random random)
    {
        switch (bonus.BonusType)
        {
            case TalismanBonusTypeEnum.CharacterStat:
                decimal value = ItemFactory.GetRandomTalismanBonusValue(bonus.BonusMinValue, bonus.BonusMaxValue, bonus.BonusQuant, random);
                stats.CreateOrAdd(Enum.Parse<StatType>(bonus.BonusKey), value);
                break;
            case TalismanBonusTypeEnum.Perk:
                perks.Add(bonus.BonusKey);
                break;
            default:
                throw new InvalidOperationException($"Unknown BonusType {bonus.BonusType} for talisman {bonus.TalismanKey}");
        }
    }
}

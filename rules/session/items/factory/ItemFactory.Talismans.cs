namespace Brassfold.Cinderlot.Lib.Model;

public sealed partial class ItemFactory
{
    /// <summary>
    /// Draws a value between both limits, and rounds it so that its distance from the maximum is a multiple of <paramref name="quant"/>.
    /// </summary>
    public static decimal GetRandomTalismanBonusValue(decimal min, decimal max, decimal quant, Random random)
    {
        double low = (double)min;
        double high = (double)max;
        double belowMax = low + random.NextDouble() * (high - low) - high;
        return (decimal)Math.Round(belowMax / (double)quant, MidpointRounding.ToEven) * quant + max;
    }

    /// <summary>Creates a talisman with one random bonus for each level up to the given one, except for levels without bonuses.</summary>
    public TalismanItem CreateTalismanItem(string key, IdGenerator idGenerator, Random random, int level = 1)
    {
        IReadOnlyList<TalismanBonuses> bonuses = stuff.Get<TalismanBonuses>().WithKey(key);
        TalismanItem talisman = CreateBaseTalismanItem(key, idGenerator, bonuses, level);

        IEnumerable<int> reached = bonuses.Select(row => row.TalismanLevel).Where(bonusLevel => bonusLevel <= level).Distinct();
        TalismanGains.Roll(bonuses, reached, random).ApplyTo(talisman);
        return talisman;
    }

    /// <summary>
    /// Creates a talisman with the given bonuses. The first stat must be a possible bonus of level 1, the second one of level 2, and so on.
    /// </summary>
    public TalismanItem CreateTalismanItem(
        string key, IdGenerator idGenerator, IEnumerable<KeyValuePair<StatType, decimal>> stats, IEnumerable<string> perks, int level)
    {
        IReadOnlyList<TalismanBonuses> bonuses = stuff.Get<TalismanBonuses>().WithKey(key);
        TalismanItem talisman = CreateBaseTalismanItem(key, idGenerator, bonuses, level);

        foreach ((int index, (StatType stat, decimal value)) in stats.Index())
        {
            int[] levels = [.. bonuses.Where(row => row.BonusKey == stat.ToString()).Select(row => row.TalismanLevel)];
            if (levels.Length == 0) throw new ArgumentException($"Invalid stat {stat} for talisman {key}");
            if (!levels.Contains(index + 1)) throw new ArgumentException($"Invalid stat {stat} for talisman {key} on level {index + 1}");

            talisman.AddStatBonus(stat, value);
        }

        foreach (string perk in perks)
            talisman.AddPerk(perk);
        return talisman;
    }

    /// <summary>
    /// Creates a talisman of the given level that has no stat bonuses or perks yet. The table rows in <paramref name="bonuses"/> only
    /// determine its maximum level.
    /// </summary>
    public TalismanItem CreateBaseTalismanItem(string key, IdGenerator idGenerator, IEnumerable<TalismanBonuses> bonuses, int level)
    {
        if (level < 1) throw new ArgumentOutOfRangeException(nameof(level), "level must be positive");
        TalismanKeys row = RowOf<TalismanKeys>(key, stuff);
        LevelContainer levels = TalismanLevel(level, points: 0, row.Rarity, bonuses, stuff);
        if (level > levels.MaxLevel)
            throw new ArgumentOutOfRangeException(nameof(level), "level is greater than max allowed level for " + key);

        return new TalismanItem(
            idGenerator.GenerateItemId(), key, row.ArtKey, row.Rarity, stuff.GlobalVariables.Car.TalismanWeight, levels, row.TalismanGroup);
    }

    private static LevelContainer TalismanLevel(
        int level, int points, RarityEnum rarity, IEnumerable<TalismanBonuses> bonuses, IStuff stuff) =>
        new(level, points, new RarityLevelsStuff(stuff.Get<TalismanLevels>(), rarity), maxLevel: bonuses.Max(row => row.TalismanLevel));
}

namespace Brassfold.Cinderlot.Lib.Model.Arena;

/// <summary>Generates an arena opponent if no real player matches.</summary>
public static class FakeSquadGenerator
{
    private const int RememberedNames = 5;
    private const string DefaultName = "Enemy";

    private static readonly (decimal Lowest, decimal Highest) PowerShare = (0.2m, 0.3m);
    private static readonly (decimal Lowest, decimal Highest) ResistanceSpread = (0.75m, 1.25m);

    private static readonly StatType[] Resistances =
        [StatType.PhysicalResistance, StatType.ThermicalResistance, StatType.ChemicalResistance];

    private static readonly StatType[] MainStats =
        [StatType.Strength, StatType.Dexterity, StatType.Speed, StatType.Endurance, StatType.Technic];

    private static readonly StatType[] SecondaryStats = [StatType.Buff, StatType.Heal, StatType.Accuracy, StatType.Evasion];

    /// <param name="heroes">The player's squad.</param>
    /// <param name="fakeNames">The names of the last generated opponents, which the new opponent cannot have.</param>
    /// <param name="enemyIdGenerator">Returns the ID of the next enemy.</param>
    /// <param name="currentLeague">Determines the power and rarity of the enemies.</param>
    /// <param name="random">The random generator.</param>
    /// <param name="stuff">The tables.</param>
    /// <param name="crew">
    /// Heroes whose appearances the enemies should not have. If null, the enemies should not look like the heroes in <paramref
    /// name="heroes"/>.
    /// </param>
    public static Squad GenerateFakeSquad(
        IEnumerable<Hero> heroes,
        Queue<string> fakeNames,
        Func<ulong> enemyIdGenerator,
        RatingLeagueTable currentLeague,
        Random random,
        IStuff stuff,
        IEnumerable<Hero>? crew = null)
    {
        decimal masterLevel = (decimal)heroes.Sum(hero => stuff.Get<StuffHeroClass>().Row(hero.Class).MasterLevel) / Squads.Size;
        IReadOnlyList<CharacterRoleEnum> roles = stuff.Get<RatingFakeSquadRoles>().GetRandomValue(random).Roles;
        int squadPower = random.Next(currentLeague.BotsMinPower, currentLeague.BotsMaxPower);
        decimal[] powers = GenerateSquadPower(squadPower, Squads.Size, PowerShare, random);
        RarityEnum[] rarities = GenerateSquadRarity(powers, currentLeague, random);

        HashSet<string> takenNames = [];
        List<string> usedAppearances = [.. (crew ?? heroes).Select(hero => hero.AppearanceKey)];
        Enemy[] enemies = [.. roles.Select((role, place) => CreateOpponent(role, powers[place], rarities[place]))];
        return new Squad(enemies, PickName(fakeNames, random, stuff));

        Enemy CreateOpponent(CharacterRoleEnum role, decimal power, RarityEnum rarity)
        {
            // With an average master level of 1.25, an enemy has the master level 2 in 25 % of all cases.
            int level = Math.Max(1, (int)masterLevel + (random.Next(100) < masterLevel % 1 * 100 ? 1 : 0));
            (CharacterAppearance look, StuffHeroClass heroClass) =
                HeroFactory.GetRandomCharacterForArena(stuff, random, level, role, usedAppearances);
            usedAppearances.Add(look.Key);
            Dictionary<StatType, decimal> stats = DistributePower(power, heroClass, (decimal)currentLeague.AverageResist, random, stuff);
            string name = HeroFactory.GetUnusedName(look, heroClass.Key, takenNames, stuff, random);
            return new Enemy(
                stuff, id: enemyIdGenerator(), classKey: heroClass.Key, name, heroClass.Skills, stats, heroClass.Role, viewKey: look.Key,
                rarity, power);
        }
    }

    /// <summary>
    /// Splits a value into random parts that add up to exactly this value. The lowest and the highest possible part are given as fractions
    /// of the value.
    /// </summary>
    public static decimal[] GenerateSquadPower(
        decimal powerCapacity, int valuesCount, (decimal Lowest, decimal Highest) bordersPercent, Random random)
    {
        decimal lowest = powerCapacity * bordersPercent.Lowest;
        decimal highest = powerCapacity * bordersPercent.Highest;
        if (lowest * valuesCount > powerCapacity || highest * valuesCount < powerCapacity)
        {
            throw new ArgumentException(FormattableString.Invariant(
                $"Wrong borders argument value, border1 - {bordersPercent.Lowest}, border2 - {bordersPercent.Highest}"));
        }

        var parts = new decimal[valuesCount];
        decimal left = powerCapacity;
        for (int i = 0; i < valuesCount; i++)
        {
            int rest = valuesCount - i - 1;
            decimal most = Math.Min(highest, left - rest * lowest);
            decimal least = Math.Max(lowest, left - rest * highest);
            parts[i] = most + (decimal)random.NextDouble() * (least - most);
            left -= parts[i];
        }

        return parts;
    }

    /// <summary>
    /// Draws the rarity of each enemy. MaxRarityAmount enemies have the best rarity of the league, all others a lower one if the league has
    /// one.
    /// </summary>
    public static RarityEnum[] GenerateSquadRarity(decimal[] squadPowers, RatingLeagueTable currentLeague, Random random)
    {
        RarityEnum[] rarities =
            [.. squadPowers.Select(_ => (RarityEnum)random.Next((int)currentLeague.MinRarity, (int)currentLeague.MaxRarity))];
        decimal[] sorted = [.. squadPowers.Order()];
        for (int i = 0; i < currentLeague.MaxRarityAmount; i++)
            rarities[Array.IndexOf(sorted, squadPowers[i])] = currentLeague.MaxRarity;
        return rarities;
    }

    private static Dictionary<StatType, decimal> DistributePower(
        decimal power, StuffHeroClass heroClass, decimal averageResist, Random random, IStuff stuff)
    {
        IReadOnlyDictionary<StatType, decimal> coefficients = stuff.Get<CharacterPowerCoeff>().Row(heroClass.Key).Coeffs;
        IReadOnlyDictionary<StatType, decimal> shares = stuff.Get<RatingFakeStatDistr>().Row(heroClass.Key).StatPercents;
        Dictionary<StatType, decimal> stats = [];

        foreach (StatType type in Resistances)
        {
            stats[type] = random.NextDecimal(ResistanceSpread.Lowest * averageResist, ResistanceSpread.Highest * averageResist);
            power -= stats[type] * coefficients[type];
        }

        // The power does not depend on a stat with the coefficient 0, so the value of this stat cannot be calculated from the power. It is
        // calculated from the sum of the other stats instead.
        decimal sum = MainStats.Where(type => coefficients[type] != 0).Sum(GetPoints);
        foreach (StatType type in MainStats)
            stats[type] = coefficients[type] != 0 ? GetPoints(type) : sum * shares[type];
        foreach (StatType type in SecondaryStats)
            stats[type] = heroClass.Bonuses.GetValueOrDefault(type);
        return stats;

        decimal GetPoints(StatType type) => shares[type] * power / coefficients[type];
    }

    private static string PickName(Queue<string> fakeNames, Random random, IStuff stuff)
    {
        string[] unused = [.. stuff.Get<RatingFakeNamesMap>().Select(row => row.AvailableName).Except(fakeNames)];
        if (unused.Length == 0) return DefaultName;

        string name = unused.GetRandomValue(random);
        if (fakeNames.Count >= RememberedNames) fakeNames.Dequeue();
        fakeNames.Enqueue(name);
        return name;
    }
}

namespace Brassfold.Cinderlot.Lib.Model;

/// <summary>Creates recruits. Nothing is random here, so a saved recruit is still the same after the next login.</summary>
public static class RecruitFactory
{
    private static readonly StatType[] CostlyStats = [StatType.Strength, StatType.Dexterity, StatType.Endurance, StatType.Technic];

    /// <summary>
    /// Restores a saved recruit. His class comes from the current table, because it determines which hero the player gets.
    /// </summary>
    public static Recruit Create(Save.V2.Recruit save, IStuff stuff) => Create(
        save.Id, stuff.Get<CharacterAppearance>().Row(save.AppearanceKey).Class, save.AppearanceKey, (RarityEnum)save.Rarity, save.Name,
        stuff, save.IsFree);

    public static Recruit Create(ulong id, string classKey, string appearanceKey, RarityEnum rarity, string name, IStuff stuff, bool isFree)
    {
        StuffHeroStartParam start = stuff.Get<StuffHeroStartParam>().Row(rarity);
        Price.Price soft = PriceFactory.Create(CurrencyEnum.Soft, isFree ? 0 : start.HireSoft);
        Price.Price hard = PriceFactory.Create(CurrencyEnum.Hard, isFree ? 0 : start.HireHard);
        return Create(id, classKey, appearanceKey, rarity, name, stuff, hirePriceSoft: soft, hirePriceHard: hard);
    }

    public static Recruit Create(
        ulong id,
        string classKey,
        string appearanceKey,
        RarityEnum rarity,
        string name,
        IStuff stuff,
        Price.Price hirePriceSoft,
        Price.Price hirePriceHard)
    {
        StuffHeroClass heroClass = stuff.Get<StuffHeroClass>().Row(classKey);
        CharacterAppearance appearance = stuff.Get<CharacterAppearance>().Row(appearanceKey);
        IReadOnlyDictionary<StatType, decimal> coeffs = stuff.Get<CharacterPowerCoeff>().Row(classKey).Coeffs;

        Dictionary<StatType, (decimal Min, decimal Max)> ranges =
            GetStatRanges(heroClass, appearance, stuff.Get<StuffHeroStartParam>().Row(rarity).PointsAmount, stuff.GlobalVariables);
        StatType[] counted = [.. ranges.Keys.Where(PowerStats.All.Contains)];
        decimal powerMin = counted.Sum(type => ranges[type].Min * coeffs[type]);
        decimal powerMax = counted.Sum(type => ranges[type].Max * coeffs[type]);

        return new Recruit(
            id, classKey, appearanceKey, rarity, name, heroClass.Role, stats: ranges, appearance.StatChances, powerMin, powerMax,
            skills: SkillFactory.Create(heroClass.Skills, stuff), hirePriceSoft, hirePriceHard);
    }

    private static Dictionary<StatType, (decimal Min, decimal Max)> GetStatRanges(
        StuffHeroClass heroClass, CharacterAppearance appearance, int points, GlobalVariables balance)
    {
        Dictionary<StatType, (decimal Min, decimal Max)> ranges = [];
        foreach ((StatType type, int value) in heroClass.Resistances)
            ranges.Add(type, (value, value));
        ranges.Add(StatType.Evasion, (heroClass.AmountEvasion, heroClass.AmountEvasion));

        foreach ((StatType type, decimal share) in appearance.StatChances)
        {
            int middle = Mathf.RoundToInt(points * share);
            RandomHelper.CalculateMinMax(middle, balance.Random.CharacterParamRandom, out decimal min, out decimal max);
            ranges.Add(type, (min, max));
        }

        ranges.Add(StatType.ActionCost, (ActionCost(range => range.Min), ActionCost(range => range.Max)));
        return ranges;

        decimal ActionCost(Func<(decimal Min, decimal Max), decimal> end) =>
            CostlyStats.Sum(type => end(ranges[type])) / (Math.Max(end(ranges[StatType.Speed]), 1) * balance.Combat.SkillCdSpeedMod);
    }
}

namespace Brassfold.Cinderlot.Lib.Storage.Receivers;

/// <summary>Reads the bonuses of talismans and checks that their levels can be reached and their values are valid.</summary>
public sealed class TalismanBonusesReceiver() : FileReceiver<TalismanBonuses>("TalismanBonuses.csv")
{
    protected override void ValidateRules(IStuff stuff)
    {
        int maxLevel = stuff.Get<TalismanLevels>().Select(level => level.Level).DefaultIfEmpty().Max();
        foreach (TalismanBonuses row in Items)
        {
            if (row.TalismanLevel > maxLevel)
                AddError(row.At(nameof(row.TalismanLevel)), $"No level in TalismanLevels for talisman bonus {row.TalismanKey}. ");
            if (row.BonusQuant <= 0)
                AddError(row.At(nameof(row.BonusQuant)), $"Wrong BonusQuant {row.BonusQuant} on talisman {row.TalismanKey}. ");

            bool isStat = Enum.TryParse(row.BonusKey, out StatType stat);
            if (isStat && IsProhibited(stat)) AddError(row.At(nameof(row.BonusKey)), $"Prohibited stat type {stat}. ");
            else if (row.BonusType == TalismanBonusTypeEnum.CharacterStat && !(isStat && StatFactory.TalismanStatsGroup.ContainsKey(stat)))
                AddBuildError(row.At(nameof(row.BonusKey)), $"Unknown stat type {row.BonusKey}. ");
        }

        foreach (IGrouping<string, TalismanBonuses> talisman in Items.GroupBy(row => row.TalismanKey))
            RequireBonusesToDraw(talisman);
    }

    // Reports levels without a possible bonus. At each new level, a talisman gets another random bonus, so only the first level may have
    // none.
    private void RequireBonusesToDraw(IGrouping<string, TalismanBonuses> talisman)
    {
        IEnumerable<int> described = talisman.Select(row => row.TalismanLevel);
        IEnumerable<int> empty =
            from level in described.Union(Enumerable.Range(2, Math.Max(described.Max(), 1) - 1))
            where talisman.Where(row => row.TalismanLevel == level).Sum(row => row.BonusWeight) < 1
            select level;
        foreach (int level in empty.Take(ValidationHelper.MaxListedGaps))
        {
            AddBuildError(
                talisman.First().At(nameof(TalismanBonuses.BonusWeight)),
                $"Talisman {talisman.Key} has no possible bonus at level {level}. ");
        }
    }

    private static bool IsProhibited(StatType stat) => stat is StatType.None
        or StatType.PhysicalDamage or StatType.PhysicalDamageTaken
        or StatType.ThermicalDamage or StatType.ThermicalDamageTaken
        or StatType.ChemicalDamage or StatType.ChemicalDamageTaken;
}

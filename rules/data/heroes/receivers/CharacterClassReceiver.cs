namespace Brassfold.Cinderlot.Lib.Storage.Receivers;

/// <summary>Reads the hero classes and checks that their skills and promotions exist.</summary>
public sealed class CharacterClassReceiver() : FileReceiver<StuffHeroClass>("CharacterClass.csv")
{
    private const int MaxTalismans = 2;

    protected override void ValidateRules(IStuff stuff)
    {
        foreach (StuffHeroClass row in Items)
        {
            if (row.TalismanAmount is < 0 or > MaxTalismans)
                AddError(row.At(nameof(row.TalismanAmount)), $"Class has {row.Key} wrong talisman amount");

            if (row.Role == CharacterRoleEnum.None)
                AddBuildError(row.At(nameof(row.Role)), $"{row.Key} has no role, but recruits need one. ");
            foreach (StatType stat in row.Bonuses.Keys)
                ValidationHelper.ValidateStat(stat, row.At(nameof(row.Bonuses)), AddBuildError);
            foreach (string skill in row.Skills.Where(skill => !stuff.Get<StuffSkill>().Has(skill)))
                AddError(row.At(nameof(row.Skills)), $"Skills dont contains {skill} for hero class {row.Key}. ");

            // If a class could be promoted into itself, code that follows all promotions of a class would never end.
            if (IsPromotedIntoItself(row)) AddError(row.At(nameof(row.Masters)), $"Character class {row.Key} is promoted into itself. ");

            // Without this row, the game never offers the promotion.
            if (row.Masters.Any(key => key != "None") && row.MasterLevel > stuff.Get<CharacterUniParam>().Count)
            {
                AddWarning(
                    row.At(nameof(row.Masters)),
                    $"A {row.Key} can never be promoted, because CharacterUniParam.csv has no promotion step {row.MasterLevel}. ");
            }

            foreach (string masterKey in row.Masters.Where(key => key != "None"))
            {
                if (Items.Find(masterKey) is not { } master)
                    AddError(row.At(nameof(row.Masters)), $"Character class dont contains {masterKey} for {row.Key}. ");
                else if (master.TalismanAmount < row.TalismanAmount)
                    AddError(row.At(nameof(row.TalismanAmount)), $"Character class {row.Key} have more talisman amount than {masterKey}. ");
            }
        }
    }

    private bool IsPromotedIntoItself(StuffHeroClass heroClass)
    {
        HashSet<string> reached = [];
        var ahead = new Stack<string>(heroClass.Masters);
        while (ahead.TryPop(out string? key))
        {
            if (!reached.Add(key) || Items.Find(key) is not { } master) continue;
            foreach (string next in master.Masters) ahead.Push(next);
        }

        return reached.Contains(heroClass.Key);
    }
}

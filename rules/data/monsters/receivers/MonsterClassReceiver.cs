namespace Brassfold.Cinderlot.Lib.Storage.Receivers;

/// <summary>Reads the monster classes, whose skills must exist.</summary>
public sealed class MonsterClassReceiver() : FileReceiver<StuffMonsterClass>("MonsterClass.csv")
{
    protected override void ValidateRules(IStuff stuff)
    {
        foreach (StuffMonsterClass row in Items)
            foreach (string skill in row.Skills.Where(skill => !stuff.Get<StuffSkill>().Has(skill)))
                AddError(row.At(nameof(row.Skills)), $"Skills don't contains '{skill}' for monster class '{row.Key}'. ");
    }
}

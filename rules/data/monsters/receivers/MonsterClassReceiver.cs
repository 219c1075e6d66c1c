namespace Brassfold.Cinderlot.Lib.Storage.Receivers;

/// <summary>Reads the monster classes. Their skills must exist and include all skills that the class's action rules use.</summary>
public sealed class MonsterClassReceiver() : FileReceiver<StuffMonsterClass>("MonsterClass.csv")
{
    protected override void ValidateRules(IStuff stuff)
    {
        foreach (StuffMonsterClass row in Items)
        {
            foreach (string skill in row.Skills.Where(skill => !stuff.Get<StuffSkill>().Has(skill)))
                AddError(row.At(nameof(row.Skills)), $"Skills don't contains '{skill}' for monster class '{row.Key}'. ");
            foreach (string skill in Tactics.OfClass(row.Key, stuff).Select(rule => rule.Skill).Except(row.Skills))
                AddBuildError(row.At(nameof(row.Skills)), $"Monster class '{row.Key}' has no skill '{skill}', which its behaviour uses. ");
        }
    }
}

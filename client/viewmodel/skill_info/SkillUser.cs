using Brassfold.Cinderlot.Model.Stats;

namespace Brassfold.Cinderlot.ViewModel.SkillInfo;

/// <summary>A number in the description of a skill. For recruits, it is a range up to <paramref name="Max"/>.</summary>
public readonly record struct SkillFigure(decimal Min, decimal? Max)
{
    /// <summary>Formats the range. If both ends have the same text, it is written once.</summary>
    public string Format(Func<decimal, string> format)
    {
        string minimum = format(Min);
        string maximum = format(Max ?? Min);
        return maximum == minimum ? minimum : $"{minimum}-{maximum}";
    }
}

/// <summary>
/// Calculates the numbers of a skill for a hero or monster, or their ranges for a recruit. Each range extends from the worst to the best
/// hero that the recruit can become.
/// </summary>
public sealed class SkillUser(ICreatureStatsSum stats, ICreatureStatsSum? bestStats = null)
{
    public bool IsRecruit => bestStats is not null;

    public SkillFigure HitChance(SkillEffect effect) =>
        Calculate(sum => CreatureStatsCalculator.GetHitChance(sum, effect.HitChance, effect.HitChanceMath, sum.BonusHitChance));

    public SkillFigure Amount(SkillEffect effect) => Calculate(sum => CreatureStatsCalculator.GetSkillEffectParamValue(sum, effect));

    public SkillFigure Duration(SkillEffect effect) => Calculate(sum => CreatureStatsCalculator.GetSkillEffectDuration(sum, effect));

    /// <summary>
    /// Returns the action points that the skill costs. For a recruit, both ends of the range are normally equal, because the cost depends
    /// on the ratio between the stats.
    /// </summary>
    public SkillFigure Cost(Skill skill, ICreatureConstants constants)
    {
        SkillFigure cost = Calculate(sum => CreatureStatsCalculator.GetSkillUseCost(sum, constants, skill.ActionCost));
        return cost.Max is { } best ? new(best, cost.Min) : cost;
    }

    private SkillFigure Calculate(Func<ICreatureStatsSum, decimal> rule) => new(rule(stats), bestStats is null ? null : rule(bestStats));
}

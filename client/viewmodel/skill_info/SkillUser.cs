using Brassfold.Cinderlot.Model.Stats;

namespace Brassfold.Cinderlot.ViewModel.SkillInfo;

/// <summary>One number of a skill; for a recruit a range, up to <paramref name="Max"/>.</summary>
public readonly record struct SkillFigure(decimal Min, decimal? Max)
{
    /// <summary>A range whose ends read the same is written once.</summary>
    public string Format(Func<decimal, string> format)
    {
        string least = format(Min);
        string most = format(Max ?? Min);
        return most == least ? least : $"{least}-{most}";
    }
}

/// <summary>Whose numbers a skill is explained with: a hero's, or those of the worst and the best hero that a recruit can become.</summary>
public sealed class SkillUser(ICreatureStatsSum stats, ICreatureStatsSum? bestStats = null)
{
    public bool IsRecruit => bestStats is not null;

    public SkillFigure HitChance(SkillEffect effect) =>
        Measure(sum => CreatureStatsCalculator.GetHitChance(sum, effect.HitChance, effect.HitChanceMath, sum.BonusHitChance));

    public SkillFigure Amount(SkillEffect effect) => Measure(sum => CreatureStatsCalculator.GetSkillEffectParamValue(sum, effect));

    public SkillFigure Duration(SkillEffect effect) => Measure(sum => CreatureStatsCalculator.GetSkillEffectDuration(sum, effect));

    /// <summary>The better hero pays less, so his end of the range comes first.</summary>
    public SkillFigure Cost(Skill skill, ICreatureConstants constants)
    {
        SkillFigure cost = Measure(sum => CreatureStatsCalculator.GetSkillUseCost(sum, constants, skill.ActionCost));
        return cost.Max is { } best ? new(best, cost.Min) : cost;
    }

    private SkillFigure Measure(Func<ICreatureStatsSum, decimal> rule) => new(rule(stats), bestStats is null ? null : rule(bestStats));
}

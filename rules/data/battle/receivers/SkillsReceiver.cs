/*
 * Loads the skills and checks the effects that they refer to by key. A skill without a secondary
 * effect only needs an existing main effect. Otherwise FindEffect resolves both keys, and
 * ValidatePair compares the targets once both are found.
 */
namespace Brassfold.Cinderlot.Lib.Storage.Receivers;

/// <summary>Reads the skills. If a skill has two effects, their targets must be compatible.</summary>
public sealed class SkillsReceiver() : FileReceiver<StuffSkill>("SkillList.csv")
{
    protected override void ValidateRules(IStuff stuff)
    {
        foreach (StuffSkill skill in Items)
        {
            if (!HasKnownMembers(skill)) continue;

            // A missing entry and an empty key both count as no secondary effect.
            if (skill.Effects.GetValueOrDefault(SkillEffectEnum.Secondary, "") == "")
            {
                string key = skill.Effects.GetValueOrDefault(SkillEffectEnum.Main, "");
                if (!stuff.Get<StuffSkillEffect>().Has(key))
                    AddBuildError(skill.At("EffectMain"), $"SkillEffects.csv has no \"{key}\", the main effect of '{skill.Key}'");
                continue;
            }

            // Both lookups run before the null test, so a skill with two unknown keys gets both
            // errors at once.
            StuffSkillEffect? main = FindEffect(skill, SkillEffectEnum.Main, stuff);
            StuffSkillEffect? second = FindEffect(skill, SkillEffectEnum.Secondary, stuff);
            if (main is not null && second is not null) ValidatePair(skill, main, second);
        }
    }

    private StuffSkillEffect? FindEffect(StuffSkill skill, SkillEffectEnum which, IStuff stuff)
    {
        string key = skill.Effects.GetValueOrDefault(which, "");
        StuffSkillEffect? effect = stuff.Get<StuffSkillEffect>().Find(key);
        // The column name is built from the enum member, so Secondary gives "EffectSecondary".
        // Renaming a member would change the position that is reported.
        if (effect is null)
            AddError(skill.At($"Effect{which}"), $"SkillEffect with key '{key}' not found in tabble. Skill key '{skill.Key}'. ");
        return effect;
    }

    private void ValidatePair(StuffSkill skill, StuffSkillEffect main, StuffSkillEffect second)
    {
        // The main effect's targets come first in the lookup, so keep this order.
        if (!PossibleSkillCombinations.IsContainsCombination(Targets(main), Targets(second)))
            AddError(skill.At("EffectSecondary"), $"{skill.Key}. 1: {Describe(main)}. 2: {Describe(second)}. ");

        // With Hitted, the secondary effect is tried only on targets that the main effect has hit,
        // so two different target types would leave it none.
        if (skill.SecondEffectTrigger == SecondEffectTrigger.Hitted && main.TargetType != second.TargetType)
        {
            AddError(
                skill.At(nameof(skill.SecondEffectTrigger)),
                $"Skill '{skill.Key}' second effect never be used: Trigger type '{skill.SecondEffectTrigger}', "
                + $"first effect type '{main.TargetType}', second effect type '{second.TargetType}'. ");
        }
    }

    private static SkillEffectComb Targets(StuffSkillEffect effect) => new(effect.TargetType, effect.TargetAmount);

    private static string Describe(StuffSkillEffect effect) => $"{effect.Key} {effect.TargetType} - {effect.TargetAmount}";
}

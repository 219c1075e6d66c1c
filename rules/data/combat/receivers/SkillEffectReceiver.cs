namespace Brassfold.Cinderlot.Lib.Storage.Receivers;

/// <summary>Reads the skill effects. One that lasts needs a length and a moment at which it acts.</summary>
public sealed class SkillEffectReceiver() : FileReceiver<StuffSkillEffect>("SkillEffects.csv")
{
    protected override void ValidateRules(IStuff stuff)
    {
        foreach (StuffSkillEffect row in Items)
        {
            if (!HasKnownMembers(row)) continue;

            EffectTraits traits = EffectTraits.Of(row.EffectType);
            if (traits.Lasts && row.LengthBase < 1)
            {
                AddError(
                    row.At(nameof(row.LengthBase)),
                    $"Skill effect {row.Key} has type {row.EffectType}, lengthBase must be greater than 0. ");
            }

            if (row.LengthBase > 0 && !traits.CountsBlows && row.ReleaseTime == EffectReleaseTime.None)
            {
                AddError(
                    row.At(nameof(row.ReleaseTime)),
                    $"Skill effect {row.Key} has LengthBase {row.LengthBase}, EffectType {row.EffectType} and ReleaseTime None. ");
            }
        }
    }
}

/*
 * Turns an effect row into localized text for the combat interface. InfoOf and HeaderOf each take
 * one half of the coloured pair that Describe builds, so both fail for effect types that Describe
 * rejects. MessageOf bypasses Describe and builds its text key from the effect type's name. All
 * three format the number through ValueOf.
 */
using Brassfold.Cinderlot.ViewModel.Battle;

namespace Brassfold.Cinderlot.View.Battle;

/// <summary>Creates the texts about the effects on a creature.</summary>
public static class SkillEffectTexts
{
    /// <summary>Returns a short description of the effect.</summary>
    public static string InfoOf(ISkillInfoRow effect, ILocalization localization) => Describe(effect, localization).Info;

    /// <summary>Returns the name of the effect.</summary>
    public static string HeaderOf(ISkillInfoRow effect, ILocalization localization) => Describe(effect, localization).Header;

    /// <summary>Returns a sentence that explains the effect.</summary>
    public static string MessageOf(ISkillInfoRow effect, ILocalization localization) => localization.GetText(
        $"sinfo_{effect.EffectType.LowerName()}_text", effect.StatType.GetEffectForm(localization), ValueOf(effect));

    /// <summary>
    /// Builds both texts in one pass, so a caller that needs only one still requires a type with an
    /// arm here.
    /// </summary>
    private static (string Info, string Header) Describe(ISkillInfoRow effect, ILocalization localization)
    {
        string value = ValueOf(effect);
        string stat = effect.StatType.GetEffectForm(localization);
        // There is no default arm, so a new enum member must be added here or the switch throws at
        // run time. The listed types without a text throw an ArgumentException.
        return effect.EffectType switch
        {
            EffectTypeEnum.Dmg_Timed => (
                $"-{value} {Info("timeddamage")}".Color(UIColors.Red),
                $"{effect.StatType.GetEffectDmg(localization)} {Name("dot")}".Color(UIColors.Red)),
            EffectTypeEnum.Heal_Timed => ($"+{value} {Info("timeddamage")}".Color(UIColors.Green), Name("hot").Color(UIColors.Green)),
            EffectTypeEnum.Buff => ($"{stat} +{value}".Color(UIColors.Green), $"{stat} {Name("buff")}".Color(UIColors.Green)),
            EffectTypeEnum.Debuff => ($"{stat} -{value}".Color(UIColors.Red), $"{stat} {Name("debuff")}".Color(UIColors.Red)),
            EffectTypeEnum.Taunt => (Info("taunt").Color(UIColors.Corn), Name("taunt").Color(UIColors.Corn)),
            EffectTypeEnum.Mark => (Info("mark").Color(UIColors.Red), Name("mark").Color(UIColors.Red)),
            EffectTypeEnum.Ward => (Info("ward").Color(UIColors.Green), stat.Color(UIColors.Corn)),
            EffectTypeEnum.Confusion => (Info("confusion").Color(UIColors.Debuff), Name("confusion").Color(UIColors.Red)),
            EffectTypeEnum.Dmg_Instant or EffectTypeEnum.SerialStrike or EffectTypeEnum.Heal_Instant or EffectTypeEnum.Cleanse
                or EffectTypeEnum.SlowedOnce or EffectTypeEnum.SpeededOnce or EffectTypeEnum.Missed or EffectTypeEnum.None =>
                throw new ArgumentException($"Not handled effect type {effect.EffectType}", nameof(effect)),
        };

        string Info(string key) => localization.GetText("combat_" + key);
        string Name(string key) => localization.GetText("effecttype_" + key);
    }

    private static string ValueOf(ISkillInfoRow effect)
    {
        // Drops the sign, because Describe writes its own plus or minus according to the effect
        // type.
        decimal value = Math.Abs(effect.Value);
        // A value of 1 means 100 % for these two stats, but one point for all others.
        bool isWhole = value == 1 && effect.StatType is (StatType.Heal or StatType.StunResist);
        // Fractions become whole percentages: 0.25 gives "25%". A value of 1 gives "100%" for Heal
        // or StunResist, but goes to the number formatter for other stats, as does 0.
        return value is > 0 and < 1 || isWhole ? $"{value * 100:0}%" : UITextHelper.NumberFormatter.Format((float)value);
    }
}

using Brassfold.Cinderlot.ViewModel.Battle;

namespace Brassfold.Cinderlot.View.Battle;

/// <summary>Words for the effects that lie on a creature.</summary>
internal static class SkillEffectTexts
{
    /// <summary>What the effect does, in one line.</summary>
    public static string InfoOf(ISkillInfoRow effect, ILocalization localization)
    {
        string value = Format(Math.Abs(effect.Value)), stat = effect.StatType.GetEffectForm(localization);
        return effect.EffectType switch
        {
            EffectTypeEnum.Dmg_Timed => $"-{value} {Text("timeddamage")}".Color(UIColors.Red),
            EffectTypeEnum.Heal_Timed => $"+{value} {Text("timeddamage")}".Color(UIColors.Green),
            EffectTypeEnum.Buff => $"+{value} {stat}".Color(UIColors.Green),
            EffectTypeEnum.Debuff => $"-{value} {stat}".Color(UIColors.Red),
            EffectTypeEnum.Taunt => Text("taunt").Color(UIColors.Corn),
            EffectTypeEnum.Mark => Text("mark").Color(UIColors.Red),
            EffectTypeEnum.Ward => Text("ward").Color(UIColors.Green),
            EffectTypeEnum.Confusion => Text("confusion").Color(UIColors.Debuff),
            _ => throw new ArgumentException($"Not handled effect type {effect.EffectType}", nameof(effect)),
        };

        string Text(string key) => localization.GetText("combat_" + key);
    }

    /// <summary>The effect's name.</summary>
    public static string HeaderOf(ISkillInfoRow effect, ILocalization localization)
    {
        string stat = effect.StatType.GetEffectForm(localization);
        return effect.EffectType switch
        {
            EffectTypeEnum.Dmg_Timed => $"{effect.StatType.GetEffectDmg(localization)} {Text("dot")}".Color(UIColors.Red),
            EffectTypeEnum.Heal_Timed => Text("hot").Color(UIColors.Green),
            EffectTypeEnum.Buff => $"{stat} {Text("buff")}".Color(UIColors.Green),
            EffectTypeEnum.Debuff => $"{stat} {Text("debuff")}".Color(UIColors.Red),
            EffectTypeEnum.Taunt => Text("taunt").Color(UIColors.Corn),
            EffectTypeEnum.Mark => Text("mark").Color(UIColors.Red),
            EffectTypeEnum.Confusion => Text("confusion").Color(UIColors.Red),
            _ => stat.Color(UIColors.Corn),
        };

        string Text(string key) => localization.GetText("effecttype_" + key);
    }

    /// <summary>What the effect means, in a sentence.</summary>
    public static string MessageOf(ISkillInfoRow effect, ILocalization localization) => localization.GetText(
        $"sinfo_{effect.EffectType.LowerName()}_text", effect.StatType.GetEffectForm(localization), Format(Math.Abs(effect.Value)));

    private static string Format(decimal value) =>
        value is > 0 and < 1 ? $"{value * 100:0}%" : UITextHelper.NumberFormatter.Format((float)value);
}

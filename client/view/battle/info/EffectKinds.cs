namespace Brassfold.Cinderlot.View.Battle;

/// <summary>Sorts effects by what they do, which gives them their colour and their plate.</summary>
internal static class EffectKinds
{
    /// <summary>One of the style sheet's colours: harm, healing, buff, debuff or taunt.</summary>
    public static string KindOf(EffectTypeEnum effectType) => effectType switch
    {
        EffectTypeEnum.Dmg_Instant or EffectTypeEnum.Dmg_Timed or EffectTypeEnum.SerialStrike => "harm",
        EffectTypeEnum.Heal_Instant or EffectTypeEnum.Heal_Timed or EffectTypeEnum.Cleanse => "healing",
        EffectTypeEnum.Debuff or EffectTypeEnum.Mark or EffectTypeEnum.Confusion or EffectTypeEnum.SlowedOnce => "debuff",
        EffectTypeEnum.Taunt => "taunt",
        EffectTypeEnum.Buff or EffectTypeEnum.Ward or EffectTypeEnum.SpeededOnce or EffectTypeEnum.Missed or EffectTypeEnum.None => "buff",
    };

    public static Color ColorOf(EffectTypeEnum effectType) => Stage.Current.Resources.Content.Styles.Color(KindOf(effectType));
}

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

    /// <summary>How much an effect counts in the next choice: whom to attack, then who loses or gains health, then the stats.</summary>
    public static int WeightOf(EffectTypeEnum effectType) => effectType switch
    {
        EffectTypeEnum.Taunt or EffectTypeEnum.Confusion or EffectTypeEnum.Ward or EffectTypeEnum.Mark => 2,
        EffectTypeEnum.Dmg_Timed or EffectTypeEnum.Heal_Timed => 1,
        EffectTypeEnum.Buff or EffectTypeEnum.Debuff or EffectTypeEnum.Dmg_Instant or EffectTypeEnum.SerialStrike
            or EffectTypeEnum.Heal_Instant or EffectTypeEnum.Cleanse or EffectTypeEnum.SlowedOnce or EffectTypeEnum.SpeededOnce
            or EffectTypeEnum.Missed or EffectTypeEnum.None => 0,
    };

    public static Color ColorOf(EffectTypeEnum effectType) => Stage.Current.Resources.Content.Styles.Color(KindOf(effectType));
}

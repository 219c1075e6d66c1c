namespace Brassfold.Cinderlot.View.Battle;

/// <summary>Groups effects by what they do. Each group has its own colour and frame.</summary>
internal static class EffectKinds
{
    /// <summary>Returns the group of an effect, which is also the name of its colour in the style sheet.</summary>
    public static string KindOf(EffectTypeEnum effectType) => effectType switch
    {
        EffectTypeEnum.Dmg_Instant or EffectTypeEnum.Dmg_Timed or EffectTypeEnum.SerialStrike => "harm",
        EffectTypeEnum.Heal_Instant or EffectTypeEnum.Heal_Timed or EffectTypeEnum.Cleanse => "healing",
        EffectTypeEnum.Debuff or EffectTypeEnum.Mark or EffectTypeEnum.Confusion or EffectTypeEnum.SlowedOnce => "debuff",
        EffectTypeEnum.Taunt => "taunt",
        EffectTypeEnum.Buff or EffectTypeEnum.Ward or EffectTypeEnum.SpeededOnce or EffectTypeEnum.Missed or EffectTypeEnum.None => "buff",
    };

    /// <summary>
    /// Returns how much an effect matters for the player's next decision. Effects that influence the choice of a target matter most, then
    /// lasting damage and healing, then changed stats.
    /// </summary>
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

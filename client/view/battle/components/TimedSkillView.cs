namespace Brassfold.Cinderlot.View.Battle;

/// <summary>The icon of a lasting effect, in the colour of the effect's group.</summary>
public sealed class TimedSkillView : Behaviour
{
    private const float Lightness = 0.3f;

    private Image frame = null!;
    private Image icon = null!;

    /// <summary>Returns the name of the effect's icon, which is its path without "text/".</summary>
    public static string GetIconName(EffectTypeEnum effectType, StatType statType) => effectType switch
    {
        EffectTypeEnum.Taunt or EffectTypeEnum.Mark or EffectTypeEnum.Ward or EffectTypeEnum.Confusion => effectType.LowerName(),
        EffectTypeEnum.Buff or EffectTypeEnum.Debuff or EffectTypeEnum.Dmg_Timed or EffectTypeEnum.Heal_Timed =>
            statType == StatType.None ? "heal" : statType.LowerName(),
        EffectTypeEnum.Dmg_Instant or EffectTypeEnum.SerialStrike or EffectTypeEnum.Heal_Instant or EffectTypeEnum.Cleanse
            or EffectTypeEnum.SlowedOnce or EffectTypeEnum.SpeededOnce or EffectTypeEnum.Missed or EffectTypeEnum.None =>
            throw new ArgumentException($"An effect of type {effectType} does not last", nameof(effectType)),
    };

    public void Setup(EffectTypeEnum effectType, StatType statType)
    {
        Sprite sprite = Helper.GetSprite("text/" + GetIconName(effectType, statType));
        frame.Sprite = Helper.GetSprite("kit/effect_" + EffectKinds.KindOf(effectType));
        icon.Sprite = sprite.Recoloured(Color.Lerp(EffectKinds.ColorOf(effectType), Color.White, Lightness)) ?? sprite;
    }
}

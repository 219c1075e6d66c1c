namespace Brassfold.Cinderlot.Model.Shared.Battle;

/// <summary>One step of a battle's enrage, which sets in once enough action points have been spent.</summary>
public sealed class EnrageParams(RageEffectType effectType, decimal treshold, decimal value, string animationKey)
{
    public RageEffectType EffectType { get; } = effectType;

    /// <summary>The spent action points at which this step begins.</summary>
    public decimal Treshold { get; } = treshold;

    /// <summary>The share by which every heal is reduced.</summary>
    public decimal Value { get; } = value;

    public string AnimationKey { get; } = animationKey;
}

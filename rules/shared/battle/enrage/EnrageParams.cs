namespace Brassfold.Cinderlot.Model.Shared.Battle;

/// <summary>One step of the enrage effect. It begins when the creatures have spent enough action points.</summary>
public sealed class EnrageParams(RageEffectType effectType, decimal treshold, decimal value, string animationKey)
{
    public RageEffectType EffectType { get; } = effectType;

    /// <summary>The number of spent action points at which this step begins.</summary>
    public decimal Treshold { get; } = treshold;

    /// <summary>The share by which this step reduces all healing.</summary>
    public decimal Value { get; } = value;

    public string AnimationKey { get; } = animationKey;
}

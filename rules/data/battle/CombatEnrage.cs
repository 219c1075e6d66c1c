namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>One step of the enrage effect, which ends long battles.</summary>
public sealed class CombatEnrage : BaseItem
{
    /// <summary>The battles to which the step applies: "Map", "Arena" or the enrage key of a quest battle.</summary>
    [Indexed]
    public string Key { get; init; } = "";

    public RageEffectType RageEffectType { get; init; }

    /// <summary>The share by which the step reduces all healing.</summary>
    public decimal RageEffectAmount { get; init; }

    /// <summary>The number of action points that the creatures must have spent on skills before the step begins.</summary>
    public decimal RageApTreshold { get; init; }

    public string AnimationKey { get; init; } = "";
}

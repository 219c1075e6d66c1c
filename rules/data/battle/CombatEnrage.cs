namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>One step of the enrage effect, which ends long battles.</summary>
public sealed class CombatEnrage : BaseItem
{
    /// <summary>The battles to which the step applies: "Map", "Arena" or the enrage key of a quest battle.</summary>
    [Indexed]
    public string Key { get; init; } = "";

    public RageEffectType RageEffectType { get; init; }

    /// <summary>The share by which all healing is reduced.</summary>
    public decimal RageEffectAmount { get; init; }

    /// <summary>The step begins when the creatures have spent this many action points in the battle.</summary>
    public decimal RageApTreshold { get; init; }

    public string AnimationKey { get; init; } = "";
}

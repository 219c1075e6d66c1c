namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>One step of the enrage that ends a kind of battle.</summary>
public sealed class CombatEnrage : BaseItem
{
    /// <summary>"Map", "Arena" or the enrage key of a quest battle.</summary>
    [Indexed]
    public string Key { get; init; } = "";

    public RageEffectType RageEffectType { get; init; }

    /// <summary>The fraction by which all healing is reduced.</summary>
    public decimal RageEffectAmount { get; init; }

    /// <summary>The action points spent in the battle from which the step holds.</summary>
    public decimal RageApTreshold { get; init; }

    public string AnimationKey { get; init; } = "";
}

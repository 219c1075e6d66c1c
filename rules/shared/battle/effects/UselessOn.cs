namespace Brassfold.Cinderlot.Model.Shared.Battle;

/// <summary>The creatures on which an effect would be useless, so that the AI normally does not choose them as targets.</summary>
public enum UselessOn
{
    All,
    None,

    /// <summary>Creatures that already have this effect.</summary>
    WithSameEffect,

    /// <summary>Creatures that already have an effect of the same type.</summary>
    WithSameType,

    /// <summary>Creatures that are taunting or marked, so that enemies already attack them.</summary>
    DrawingAttacks,
}

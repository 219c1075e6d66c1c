namespace Brassfold.Cinderlot.Model.Shared.Battle;

/// <summary>The order in which creatures act, for the battle and for the turn queue on the screen.</summary>
public static class TurnOrder
{
    /// <summary>
    /// Returns the sort key of a creature. The creature with the most action points acts first. If the points are equal, a creature that
    /// has gained points since it last spent some acts first, then the one with the lowest ID.
    /// </summary>
    /// <remarks>A hero and a monster can have the same ID. The caller must then put the hero first.</remarks>
    public static (decimal, bool, ulong) Key(IFighter creature, decimal points) =>
        (-points, !creature.APBoostToggle, creature.CreatureModel.Id);
}

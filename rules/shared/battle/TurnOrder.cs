namespace Brassfold.Cinderlot.Model.Shared.Battle;

/// <summary>The order in which creatures act, for the battle and for the turn queue on the screen.</summary>
public static class TurnOrder
{
    /// <summary>
    /// Returns the sort key. The creature with the most action points is first, then one that has gained points last, then the lowest ID.
    /// </summary>
    /// <remarks>A hero and a monster can have the same ID. The caller must then put the hero first.</remarks>
    public static (decimal, bool, ulong) Key(IFighter creature, decimal points) =>
        (-points, !creature.APBoostToggle, creature.CreatureModel.Id);
}

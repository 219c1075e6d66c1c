namespace Brassfold.Cinderlot.Model.Shared.Battle;

/// <summary>Who acts before whom, in the battle and in the queue on the screen that foresees it.</summary>
public static class TurnOrder
{
    /// <summary>Turns are sorted by this: most action points, then who last gained some, then the lowest id.</summary>
    /// <remarks>A hero and a monster may have the same id: whoever sorts puts the hero first.</remarks>
    public static (decimal, bool, ulong) Key(IFighter creature, decimal points) =>
        (-points, !creature.APBoostToggle, creature.CreatureModel.Id);
}

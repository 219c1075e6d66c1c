using Brassfold.Cinderlot.Model.Items;
using Brassfold.Cinderlot.Model.Stats;

namespace Brassfold.Cinderlot.Model.Warehouse;

/// <summary>Updates the client's items if they differ from the server's, for example after a response was lost.</summary>
internal static class ItemUpdater
{
    /// <summary>Copies the current values from the server's item to the client's item.</summary>
    /// <returns>False if the existing object cannot represent the current item and has to be replaced.</returns>
    public static bool TryRefresh(IItem existing, Item current)
    {
        if (existing.EnumType != current.EnumType || existing.Key != current.Key || existing.Rarity != current.Rarity) return false;

        switch (existing, current)
        {
            case (StackableItem stack, StackableItem actual):
                stack.SetCount(actual.Count.Value);
                return true;
            case (EquipmentItem piece, EquipmentItem actual) when piece.Affixes.SequenceEqual(actual.Affixes):
                if (piece.Perk != actual.Perk || !HaveSameStats(piece, actual)) piece.UpdateItem(actual);
                piece.SetIsLocked(actual.IsLocked.Value);
                return true;
            case (TalismanItem talisman, TalismanItem actual)
                when HaveSameStats(talisman, actual) && talisman.Perks.SequenceEqual(actual.Perks):
                talisman.LevelContainer.MaxLevel = actual.LevelContainer.MaxLevel;
                talisman.LevelContainer.Set(actual.LevelContainer.Level, actual.LevelContainer.Points);
                talisman.SetIsLocked(actual.IsLocked.Value);
                return true;
            default:
                return false;
        }
    }

    private static bool HaveSameStats(IStatsProvider existing, IStatsProvider current) =>
        existing.Stats.Count == current.Stats.Count
        && existing.Stats.All(stat => current.Stats.GetValueOrDefault(stat.Key)?.Value.Value == stat.Value.Value.Value);
}

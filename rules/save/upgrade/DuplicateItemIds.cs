using System.Collections;
using Google.Protobuf;

namespace Brassfold.Cinderlot.Lib.Data;

/// <summary>
/// Gives new IDs to items of different types that have the same ID. Such duplicates exist in old records, because equipment once had its
/// own ID counter.
/// </summary>
/// <remarks>With a shared ID, players would get the wrong item, and a car trunk that contains both could not be loaded.</remarks>
internal static class DuplicateItemIds
{
    /// <summary>
    /// Replaces the duplicate IDs in a record. The first type of item with an ID keeps it. No existing ID may be higher than the ID
    /// counter.
    /// </summary>
    public static void Replace(Save.V20.Player player)
    {
        Dictionary<ulong, int> kindOf = [];
        Dictionary<(int Kind, ulong OldId), ulong> newIds = [];
        object?[] belongings =
            [player.Inventory, player.Loot, player.Garage, player.Heroes, player.Hospital, player.Quests, player.Avanpost];
        foreach (Save.V16.Item item in ItemsIn(belongings))
        {
            if (kindOf.TryAdd(item.Id, item.Type) || kindOf[item.Id] == item.Type) continue;

            // Gives the same new ID to an item each time it occurs, because copies of a hero have the same item equipped.
            if (!newIds.TryGetValue((item.Type, item.Id), out ulong newId))
                newIds[(item.Type, item.Id)] = newId = ++player.IdGenerator.LastItemId;
            item.Id = newId;
        }
    }

    private static IEnumerable<Save.V16.Item> ItemsIn(object? part) => part switch
    {
        Save.V16.Item item => [item],
        IMessage record => ItemsIn(record.Descriptor.Fields.InFieldNumberOrder().Select(field => field.Accessor.GetValue(record))),
        IDictionary map => ItemsIn(map.Values),
        IEnumerable list and not string => list.Cast<object?>().SelectMany(ItemsIn),
        _ => [],
    };
}

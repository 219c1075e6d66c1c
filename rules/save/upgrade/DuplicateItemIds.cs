using System.Collections;
using Google.Protobuf;

namespace Brassfold.Cinderlot.Lib.Data;

/// <summary>
/// Gives new IDs to items of different types that have the same ID. This was possible while equipment had its own ID counter.
/// </summary>
/// <remarks>With a shared ID, players would get the wrong item, and a car trunk that contains both could not be loaded.</remarks>
internal static class DuplicateItemIds
{
    /// <summary>Items of the type found first keep their ID. The counter must already exceed all existing IDs.</summary>
    public static void Replace(Save.V20.Player player)
    {
        Dictionary<ulong, int> kindOf = [];
        Dictionary<(int Kind, ulong OldId), ulong> newIds = [];
        object?[] belongings =
            [player.Inventory, player.Loot, player.Garage, player.Heroes, player.Hospital, player.Quests, player.Avanpost];
        foreach (Save.V16.Item item in ItemsIn(belongings))
        {
            if (kindOf.TryAdd(item.Id, item.Type) || kindOf[item.Id] == item.Type) continue;

            // Copies of a hero have the same item equipped, so all copies of this item must get the same new ID.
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

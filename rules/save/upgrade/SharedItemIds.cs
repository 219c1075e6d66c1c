using System.Collections;
using Google.Protobuf;

namespace Brassfold.Cinderlot.Lib.Data;

/// <summary>Parts items of different kinds that share an id, as a rifle and a stack may while equipment counted its ids apart.</summary>
/// <remarks>Whoever asked for the one would get the other, and a trunk that holds both could not be loaded.</remarks>
internal static class SharedItemIds
{
    /// <summary>Gives the later kinds new ids. The counter must be past all that are in use.</summary>
    public static void Part(Save.V20.Player player)
    {
        Dictionary<ulong, int> kindOf = [];
        Dictionary<(int Kind, ulong OldId), ulong> newIds = [];
        object?[] belongings =
            [player.Inventory, player.Loot, player.Garage, player.Heroes, player.Hospital, player.Quests, player.Avanpost];
        foreach (Save.V16.Item item in ItemsIn(belongings))
        {
            if (kindOf.TryAdd(item.Id, item.Type) || kindOf[item.Id] == item.Type) continue;

            // Copies of a hero wear the same piece, which is known by its id.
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

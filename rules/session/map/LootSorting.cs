namespace Brassfold.Cinderlot.Lib.Model;

/// <summary>Moves the selected loot of a battle into the car, and removes the items that the player leaves behind.</summary>
public sealed class LootSorting(CarTrunk trunk, LootContainer loot, IdGenerator idGenerator)
{
    public void Apply(Msg.LootSyncRequest choice)
    {
        // The changes are first applied to a copy. If the request is invalid, the player therefore loses no items.
        var trunkCopy = new CarTrunkItemsHolder(trunk.Items.MaxWeight, trunk.Items.Items.Select(item => item.Clone()), idGenerator);
        Discard(choice, trunkCopy);
        Item[] picked = PickUp(choice, trunkCopy);
        Load(picked, trunkCopy);

        Discard(choice, trunk.Items);
        Load(picked, trunk.Items);
        loot.Clear();
    }

    private static void Discard(Msg.LootSyncRequest choice, ItemsHolder from)
    {
        foreach (ulong id in choice.RemovedNotStackableItems)
        {
            if (!from.Contains(id)) throw new ArgumentException($"Item with id {id} not found in trunk");
            from.Take(id);
        }

        foreach ((string key, int wanted) in choice.ChangedStackableItems)
        {
            if (wanted < 0) throw new ArgumentException($"Item with key {key} with enough count not found in trunk");

            int surplus = from.Peek(key) - wanted;
            if (surplus > 0) from.Take(key, surplus);
        }
    }

    private static void Load(Item[] picked, CarTrunkItemsHolder into)
    {
        // If a saved trunk is already too heavy, Put throws an exception even for an empty list. The player must still be able to leave all
        // loot behind.
        if (picked.Length > 0) into.Put(out _, picked);
    }

    private Item[] PickUp(Msg.LootSyncRequest choice, ItemsHolder kept)
    {
        var lootCopy = new LootContainer(idGenerator, loot.Items.Select(item => item.Clone()));
        List<Item> picked = [];

        foreach ((string key, int wanted) in choice.ChangedStackableItems)
        {
            int missing = wanted - kept.Peek(key);
            if (missing > 0)
                picked.Add(lootCopy.Contains(key, missing) ? lootCopy.Take(key, missing) : throw NotInLoot(key, missing, choice));
        }

        foreach (ulong id in choice.AddedNotStackableItems)
            picked.Add(lootCopy.Contains(id) ? lootCopy.Take(id) : throw new ArgumentException($"Item with id {id} not found in loot"));

        return [.. picked];
    }

    private ArgumentException NotInLoot(string key, int count, Msg.LootSyncRequest choice) => new(
        $"Item with key {key} with enough count not found in loot. Try add {count}. Loot container have {loot.Peek(key)}"
        + $"\nrequest - {choice}\nitems in loot container - {loot.Items.ToStringFull()}"
        + $"\nloot container - {loot}\ntrunk container - {trunk.Items}");
}

namespace Brassfold.Cinderlot.Lib.Model;

/// <summary>Carries out the player's choice of what to take from a battle's loot and what to leave behind for it.</summary>
public sealed class LootSorting(CarTrunk trunk, LootContainer loot, IdGenerator idGenerator)
{
    public void Apply(Msg.LootSyncRequest choice)
    {
        // First on a copy: a wrong id, a wrong count or too much weight must not cost what was thrown out before it.
        var rehearsal = new CarTrunkItemsHolder(trunk.Items.MaxWeight, trunk.Items.Items.Select(item => item.Clone()), idGenerator);
        ThrowOut(choice, rehearsal);
        Item[] picked = PickUp(choice, rehearsal);
        Load(picked, rehearsal);

        ThrowOut(choice, trunk.Items);
        Load(picked, trunk.Items);
        loot.Clear();
    }

    private static void ThrowOut(Msg.LootSyncRequest choice, ItemsHolder from)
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
        // A saved trunk may be over its weight, and its owner must still be able to leave the loot lying.
        if (picked.Length > 0) into.Put(out _, picked);
    }

    private Item[] PickUp(Msg.LootSyncRequest choice, ItemsHolder kept)
    {
        var pile = new LootContainer(idGenerator, loot.Items.Select(item => item.Clone()));
        List<Item> picked = [];

        foreach ((string key, int wanted) in choice.ChangedStackableItems)
        {
            int missing = wanted - kept.Peek(key);
            if (missing > 0) picked.Add(pile.Contains(key, missing) ? pile.Take(key, missing) : throw NotInLoot(key, missing, choice));
        }

        foreach (ulong id in choice.AddedNotStackableItems)
            picked.Add(pile.Contains(id) ? pile.Take(id) : throw new ArgumentException($"Item with id {id} not found in loot"));

        return [.. picked];
    }

    private ArgumentException NotInLoot(string key, int count, Msg.LootSyncRequest choice) => new(
        $"Item with key {key} with enough count not found in loot. Try add {count}. Loot container have {loot.Peek(key)}"
        + $"\nrequest - {choice}\nitems in loot container - {loot.Items.ToStringFull()}"
        + $"\nloot container - {loot}\ntrunk container - {trunk.Items}");
}

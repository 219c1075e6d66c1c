namespace Brassfold.Cinderlot.Lib.Model;

/// <summary>Carries out the player's choice of what to take from a battle's loot and what to leave behind for it.</summary>
public sealed class LootSorting(CarTrunk trunk, LootContainer loot, IdGenerator idGenerator)
{
    /// <summary>What he throws out is gone even when the rest is refused. The loot is then left whole.</summary>
    public void Apply(Msg.LootSyncRequest choice)
    {
        ThrowOut(choice);

        // A saved trunk may be over its weight, and its owner must still be able to leave the loot lying.
        if (PickUp(choice) is { Length: > 0 } picked) trunk.Items.Put(out _, picked);
        loot.Clear();
    }

    private void ThrowOut(Msg.LootSyncRequest choice)
    {
        foreach (ulong id in choice.RemovedNotStackableItems)
        {
            if (!trunk.Contains(id)) throw new ArgumentException($"Item with id {id} not found in trunk");
            trunk.Take(id);
        }

        foreach ((string key, int wanted) in choice.ChangedStackableItems)
        {
            if (wanted < 0) throw new ArgumentException($"Item with key {key} with enough count not found in trunk");

            int surplus = trunk.Items.Peek(key) - wanted;
            if (surplus > 0) trunk.Take(key, surplus);
        }
    }

    private Item[] PickUp(Msg.LootSyncRequest choice)
    {
        // From a copy: a wrong id, a wrong count or too much weight must not cost what was picked up before it.
        var pile = new LootContainer(idGenerator, loot.Items.Select(item => item.Clone()));
        List<Item> picked = [];

        foreach ((string key, int wanted) in choice.ChangedStackableItems)
        {
            int missing = wanted - trunk.Items.Peek(key);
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

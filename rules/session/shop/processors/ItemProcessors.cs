namespace Brassfold.Cinderlot.Lib.Model.Shop;

/// <summary>Grants goods that become items. What was paid for goes into the warehouse even when that is full.</summary>
public abstract class WarehouseContentProcessor<T> : OfferContentProcessor<T, ItemOfferContentProcessResult>
    where T : OfferContent
{
    protected abstract Item CreateItem(Player player, T content);

    protected sealed override ItemOfferContentProcessResult Grant(Player player, IReadOnlyList<T> contents)
    {
        Item[] items = [.. contents.Select(content => CreateItem(player, content))];
        player.Inventory.Put(items, out ItemsHolder.PutResult[] results, force: true);
        return new ItemOfferContentProcessResult(results);
    }
}

/// <summary>Grants copies of an item. A talisman comes locked, so that it is not sacrificed by a slip.</summary>
public sealed class ItemOfferContentProcessor(ItemFactory itemFactory) : WarehouseContentProcessor<ItemOfferContent>
{
    protected override Item CreateItem(Player player, ItemOfferContent content)
    {
        Item copy = itemFactory.Clone(content.Item, player.IdGenerator);
        if (copy is TalismanItem talisman) talisman.Lock();
        return copy;
    }
}

/// <summary>Grants copies of a blueprint.</summary>
public sealed class BlueprintOfferContentProcessor(ItemFactory itemFactory) : WarehouseContentProcessor<BlueprintOfferContent>
{
    protected override Item CreateItem(Player player, BlueprintOfferContent content) => itemFactory.Clone(content.Item, player.IdGenerator);
}

/// <summary>Rolls each unique piece at the level that the buyer's blacksmith has now.</summary>
public sealed class EquipmentItemOfferContentProcessor(ItemFactory itemFactory, Random random)
    : WarehouseContentProcessor<EquipmentItemOfferContent>
{
    protected override Item CreateItem(Player player, EquipmentItemOfferContent content) =>
        itemFactory.CreateUniqueEquipmentItem(content.Key, player.Workshop.Blacksmith.Level, player.IdGenerator, random);
}

/// <summary>Grants stacks of quest items.</summary>
public sealed class QuestItemContentProcessor(ItemFactory itemFactory)
    : OfferContentProcessor<QuestItemOfferContent, QuestItemOfferContentProcessResult>
{
    // Copies, because the warehouse drops an item whose id it already holds.
    protected override QuestItemOfferContentProcessResult Grant(Player player, IReadOnlyList<QuestItemOfferContent> contents) =>
        new(player.Inventory.Put(contents.Select(content => itemFactory.Clone(content.Item, player.IdGenerator))));
}

namespace Brassfold.Cinderlot.Lib.Model.Shop;

/// <summary>Adds purchased items to the warehouse, even if it is full.</summary>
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

/// <summary>Gives copies of an item to the buyer. Talismans are locked, so that he does not sacrifice them by mistake.</summary>
public sealed class ItemOfferContentProcessor(ItemFactory itemFactory) : WarehouseContentProcessor<ItemOfferContent>
{
    protected override Item CreateItem(Player player, ItemOfferContent content)
    {
        Item copy = itemFactory.Clone(content.Item, player.IdGenerator);
        if (copy is TalismanItem talisman) talisman.Lock();
        return copy;
    }
}

/// <summary>Gives copies of a blueprint to the buyer.</summary>
public sealed class BlueprintOfferContentProcessor(ItemFactory itemFactory) : WarehouseContentProcessor<BlueprintOfferContent>
{
    protected override Item CreateItem(Player player, BlueprintOfferContent content) => itemFactory.Clone(content.Item, player.IdGenerator);
}

/// <summary>Creates purchased unique equipment, at the current level of the buyer's blacksmith.</summary>
public sealed class EquipmentItemOfferContentProcessor(ItemFactory itemFactory, Random random)
    : WarehouseContentProcessor<EquipmentItemOfferContent>
{
    protected override Item CreateItem(Player player, EquipmentItemOfferContent content) =>
        itemFactory.CreateUniqueEquipmentItem(content.Key, player.Workshop.Blacksmith.Level, player.IdGenerator, random);
}

/// <summary>Gives stacks of quest items to the buyer.</summary>
public sealed class QuestItemContentProcessor(ItemFactory itemFactory)
    : OfferContentProcessor<QuestItemOfferContent, QuestItemOfferContentProcessResult>
{
    protected override QuestItemOfferContentProcessResult Grant(Player player, IReadOnlyList<QuestItemOfferContent> contents) =>
        new(player.Inventory.Put(contents.Select(content => itemFactory.Clone(content.Item, player.IdGenerator))));
}

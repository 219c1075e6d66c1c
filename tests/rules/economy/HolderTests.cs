namespace Brassfold.Cinderlot.Tests.Rules.Economy;

public sealed class HolderTests
{
    private readonly ItemFactory factory = new(EconomyTables.Stuff);
    private readonly IdGenerator ids = new();

    [Fact]
    public void Stacks_of_the_same_item_are_merged_before_events_are_raised()
    {
        var holder = new ItemsHolder(ids);
        CraftItem first = Cloth(2);
        CraftItem second = Cloth(3);
        CraftItem third = Cloth(4);
        List<string> events = [];
        holder.OnItemsCountChanged += counts => events.Add(counts.ToStringFull());
        holder.ItemAdded += item => events.Add($"{item.Units} of {holder.Count}");

        holder.Put(out ItemsHolder.PutResult result, first, second, third);

        Assert.Same(first, result.AddedItems.Single());
        Assert.Equal((first.Id, 9), (result.ChangedItems.Single().Id, result.ChangedItems.Single().Units));
        Assert.Equal(["[cloth, 9]", "2 of 9", "3 of 9", "4 of 9"], events);
    }

    [Theory]
    [InlineData(2, false)]
    [InlineData(5, true)]
    public void Items_that_are_taken_from_a_larger_stack_get_a_new_id(int amount, bool whole)
    {
        CraftItem stack = Cloth(5);
        var holder = new ItemsHolder([stack], ids);

        StackableItem taken = holder.Take(stack.Id, amount, out ItemsHolder.TakeResult result);

        Assert.Equal((amount, whole, 5 - amount), (taken.Count, taken.Id == stack.Id, holder.Count));
        Assert.Equal((whole, !whole), (result.RemovedItems.Contains(stack), result.ChangedItems.Contains(stack)));
    }

    [Fact]
    public void Taking_items_by_key_uses_the_oldest_stack_first()
    {
        CraftItem older = Cloth(3);
        CraftItem newer = Cloth(4);
        var holder = new ItemsHolder([older, newer], ids);
        Assert.Throws<InvalidOperationException>(() => holder.Take("cloth", 8));

        StackableItem taken = holder.Take("cloth", 5, out ItemsHolder.TakeResult result);

        Assert.Equal((3ul, 5, 2), (taken.Id, taken.Count, newer.Count));
        Assert.Equal((older, newer), (result.RemovedItems.Single(), result.ChangedItems.Single()));
    }

    [Fact]
    public void A_limited_holder_accepts_more_items_than_its_capacity_only_if_the_caller_forces_it()
    {
        var holder = new LimitedItemsHolder(capacity: 3, ids, InventoryItemEnum.CraftItem);
        holder.Put(Cloth(1));

        Assert.Throws<InvalidOperationException>(() => holder.Put(Cloth(3)));
        Assert.Throws<ArgumentException>(() => holder.Put(out _, Cloth(1), factory.CreateModItem("mod_speed", 1, ids)));
        Assert.Equal(1, holder.Count);

        holder.Put(Cloth(3), force: true);
        Assert.Equal((4, 0), (holder.Count, holder.FreeSpace));
        Assert.Throws<ArgumentException>(() => holder.SetCapacity(3));
    }

    [Fact]
    public void Different_kinds_of_items_in_the_general_warehouse_tab_share_its_capacity()
    {
        var inventory = new Inventory(ids, new IngameEvents());
        inventory.GeneralInventory.SetCapacity(5);
        Item unlimited = factory.CreateQuestItem("medkit", 99, ids);

        Assert.True(inventory.EnoughSpace([Cloth(3), factory.CreateChestItem("crate", 2, ids), unlimited]));
        Assert.False(inventory.EnoughSpace([Cloth(3), factory.CreateChestItem("crate", 3, ids)]));
    }

    [Fact]
    public void A_new_blueprint_raises_a_recipe_event_only_if_items_are_added_one_by_one()
    {
        var events = new IngameEvents();
        List<string> recipes = [];
        events.IngameEvent += raised => recipes.Add(((RecipeReceivedIngameEvent)raised).Param);
        var inventory = new Inventory(ids, events);

        inventory.Put([factory.CreateBlueprintItem("plan_mod", 1, ids)], out ItemsHolder.PutResult[] _, force: true);
        inventory.Put([factory.CreateBlueprintItem("plan_carbine", 1, ids)], force: true);

        Assert.Equal(["plan_carbine"], recipes);
    }

    private CraftItem Cloth(int count) => factory.CreateCraftMaterialItem("cloth", count, ids);
}

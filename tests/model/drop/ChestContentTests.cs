using Brassfold.Cinderlot.Model.Drop;
using Brassfold.Cinderlot.Model.ItemInfo;
using Brassfold.Cinderlot.Model.Items;
using NSubstitute;

namespace Cinderlot.Client.Model.Tests.Drop;

public class ChestContentTests
{
    private readonly ChestContentDatabaseModel chests = new();

    public ChestContentTests() => chests.Initialize(
        [
            Row("crate", ItemDropType.Currency, "Hard", importance: 2),
            Row("crate", ItemDropType.Character, "unknown", importance: 3),
            Row("crate", ItemDropType.DTable, "junk", importance: 1) with { Amount = 2 },
        ],
        [
            Row("junk", ItemDropType.Resources, "Scrap", importance: 0),
            Row("junk", ItemDropType.Currency, "Hard", importance: 9),
            Row("junk", ItemDropType.CraftItem, "bolt", importance: 5),
        ],
        [new CraftItem(1, "bolt", 1, RarityEnum.Common, 1)]);

    [Fact]
    public void The_contents_of_a_chest_have_one_group_for_each_guaranteed_drop_and_one_for_each_random_draw() =>
        Assert.Equal(["Hard", "Scrap Hard bolt", "Scrap Hard bolt"], chests.GetChestDropPools("crate").Select(pool => Keys(pool.Pool)));

    [Fact]
    public void Valuable_drops_are_sorted_by_importance_and_listed_once() =>
        Assert.Equal("bolt Hard", Keys(chests.GetOrderedChestValuableDrops("crate")));

    [Fact]
    public void An_update_of_the_drop_table_replaces_only_the_rows_with_the_updated_keys()
    {
        chests.UpdateChestsDropInfos(["junk"], [], [Row("junk", ItemDropType.Resources, "Fuel", importance: 1)]);

        Assert.Equal("Fuel Hard", Keys(chests.GetOrderedChestValuableDrops("crate")));
    }

    [Fact]
    public void Closing_the_contents_of_a_chest_within_a_chest_returns_to_the_outer_chest()
    {
        var pools = new DropPoolModel();
        var window = new ItemInfoModel();
        window.Initialize(pools, Substitute.For<INestedStateMachine>());
        ChestItem outer = Chest("outer");
        ChestItem inner = Chest("inner");
        window.ShowDropPool(outer);
        window.ShowDropPool(inner);

        pools.ResetPool();
        window.ShowPreviousDropPoolItem();
        pools.ShowPreviousDropPool();

        Assert.Same(inner, window.Item.Value);
        Assert.Same(outer, pools.Chest.Value);
        pools.ResetPool();
        Assert.Throws<ArgumentException>(window.ShowPreviousDropPoolItem);
    }

    private static ChestItem Chest(string key) => new(1, key, 1, RarityEnum.Common, 1, "", "");

    private static ChestContent Row(string key, ItemDropType type, string dropKey, int importance) =>
        new(key, type, dropKey, 1, 50, importance);

    private static string Keys(IEnumerable<IDropInfo> drops) => string.Join(' ', drops.Select(drop => drop.Key));
}

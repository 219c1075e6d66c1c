/*
 * Pins down the behaviour of the project's collection helpers where a caller could easily expect
 * something else, such as ties, a query that reads its own target, and reuse of pooled objects.
 */
namespace Brassfold.Cinderlot.Tests.Shared;

public class CollectionTests
{
    [Fact]
    public void MinBy_and_MaxBy_return_the_last_of_equal_items()
    {
        (string Name, int Key)[] rows = [("a", 1), ("b", 5), ("c", 1), ("d", 5), ("e", 3)];

        Assert.Equal(["c", "c", "c"], [rows.MinBy(r => r.Key).Name, rows.MinBy(r => r.Key * 1m).Name, rows.MinBy(r => r.Key * 1f).Name]);
        Assert.Equal(["d", "d", "d"], [rows.MaxBy(r => r.Key).Name, rows.MaxBy(r => r.Key * 1m).Name, rows.MaxBy(r => r.Key * 1f).Name]);
    }

    [Fact]
    public void A_list_can_be_filled_with_the_result_of_a_query_on_the_same_list()
    {
        List<int> list = [1, 2, 3, 4];
        // The query reads the list lazily, and changing a List while it is enumerated throws. The
        // 9 already in the buffer must not reach the result.
        list.Where(number => number % 2 == 0).ToSourceList(list, buffer: [9]);
        Assert.Equal([2, 4], list);
    }

    [Fact]
    public void CreateOrAdd_adds_the_amount_to_an_existing_entry()
    {
        Dictionary<string, decimal> loot = [];
        loot.CreateOrAdd("scrap", 2);
        loot.CreateOrAdd("scrap", 3);
        Assert.Equal(5, loot["scrap"]);
    }

    [Fact]
    public void An_object_pool_creates_new_objects_only_when_it_is_empty()
    {
        int made = 0;
        var pool = new ObjectPool<int>(() => ++made, poolCapacity: 1);
        pool.PutObject(pool.GetObject());
        Assert.Equal((1, 2), (pool.GetObject(), pool.GetObject()));
    }
}

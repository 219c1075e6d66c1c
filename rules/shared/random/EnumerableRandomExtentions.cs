namespace Brassfold.Cinderlot;

/// <summary>Chooses random items from collections and shuffles lists.</summary>
public static class EnumerableRandomExtentions
{
    /// <summary>Chooses a random item. The chance of each item is proportional to its weight.</summary>
    public static T GetRandomItemWithWeight<T>(this IEnumerable<T> itemsEnumerable, Func<T, int> weightKey, Random r)
    {
        T[] items = [.. itemsEnumerable];
        int drawn = r.Next(items.Sum(weightKey));

        int passedWeight = 0;
        foreach (T item in items)
        {
            passedWeight += weightKey(item);
            if (drawn < passedWeight) return item;
        }

        throw new ArgumentException("Collection count and weights must be greater than 0");
    }

    public static T GetRandomValue<T>(this IEnumerable<T> items, Random r) => GetRandomValue(items?.ToList()!, r);

    public static T GetRandomValue<T>(this IReadOnlyList<T> items, Random r)
    {
        if (items is null) throw new ArgumentNullException(nameof(items), "Cannot get random element in null collection");
        if (items.Count == 0) throw new ArgumentException("Cannot get random element in empty collection");

        // Uses the remainder of a random number, because Next(count) would choose other items for the same seed.
        return items[r.Next() % items.Count];
    }

    /// <summary>Shuffles the list and returns it.</summary>
    public static IList<T> Shuffle<T>(this IList<T> list, Random r)
    {
        for (int last = list.Count - 1; last > 0; last--)
        {
            int picked = r.Next(last + 1);
            (list[picked], list[last]) = (list[last], list[picked]);
        }

        return list;
    }
}

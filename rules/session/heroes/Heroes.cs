using System.Collections;

namespace Brassfold.Cinderlot.Lib.Model;

/// <summary>A group of heroes, such as the crew of a car. It raises events when heroes are added or removed.</summary>
public sealed class Heroes(IEnumerable<Hero> members) : IList<Hero>, IReadOnlyList<Hero>
{
    private readonly List<Hero> heroes = [.. members];

    public Heroes()
        : this([])
    {
    }

    /// <summary>
    /// Raised once after heroes were added or removed, with the new number of heroes. The events for each individual hero are raised first.
    /// </summary>
    public event Action<int>? OnHeroesCountChanged;

    public event Action<Hero>? OnHeroAdded;

    public event Action<Hero>? OnHeroRemoved;

    public int Count => heroes.Count;

    public bool IsReadOnly => false;

    public Hero this[int index]
    {
        get => heroes[index];
        set => heroes[index] = value;
    }

    public Hero? Find(ulong id) => heroes.Find(hero => hero.Id == id);

    public void Add(Hero hero) => Insert(Count, hero);

    public void AddRange(IEnumerable<Hero> added)
    {
        foreach (Hero hero in added)
        {
            heroes.Add(hero);
            OnHeroAdded?.Invoke(hero);
        }

        OnHeroesCountChanged?.Invoke(Count);
    }

    public void Insert(int index, Hero hero)
    {
        heroes.Insert(index, hero);
        OnHeroAdded?.Invoke(hero);
        OnHeroesCountChanged?.Invoke(Count);
    }

    public bool Remove(Hero hero)
    {
        int index = IndexOf(hero);
        if (index >= 0) RemoveAt(index);
        return index >= 0;
    }

    public void RemoveAt(int index)
    {
        RemoveHero(index);
        OnHeroesCountChanged?.Invoke(Count);
    }

    public void Clear()
    {
        while (Count > 0)
            RemoveHero(0);
        OnHeroesCountChanged?.Invoke(0);
    }

    /// <summary>The highest value of each stat among these heroes.</summary>
    public Dictionary<StatType, decimal> GetTopStats() => heroes
        .SelectMany(hero => hero.CreatureStatsSum.Stats)
        .GroupBy(stat => stat.Type)
        .ToDictionary(group => group.Key, group => group.Max(stat => stat.Value));

    public decimal GetPower() => heroes.Sum(hero => hero.PowerValue);

    public bool Contains(Hero hero) => heroes.Contains(hero);

    public int IndexOf(Hero hero) => heroes.IndexOf(hero);

    public void CopyTo(Hero[] array, int arrayIndex) => heroes.CopyTo(array, arrayIndex);

    public IEnumerator<Hero> GetEnumerator() => heroes.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    private void RemoveHero(int index)
    {
        Hero hero = heroes[index];
        heroes.RemoveAt(index);
        OnHeroRemoved?.Invoke(hero);
    }
}

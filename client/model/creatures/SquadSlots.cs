using System.Collections;
using Brassfold.Cinderlot.Model.Creatures.Hero;

namespace Brassfold.Cinderlot.Model;

/// <summary>The slots of a squad. A hero can be in only one slot.</summary>
public sealed class SquadSlots(int count) : IReadOnlyList<IReadOnlyModelItem<IHero?>>
{
    private readonly List<ModelItem<IHero?>> slots = [.. Enumerable.Range(0, count).Select(_ => new ModelItem<IHero?>(null))];

    public int Count => slots.Count;

    /// <summary>The heroes of the squad in the order of their slots.</summary>
    public IHero[] Heroes => [.. slots.Select(slot => slot.Value).OfType<IHero>()];

    public IReadOnlyModelItem<IHero?> this[int index] => slots[index];

    public void Set(int index, IHero hero)
    {
        if (slots.Any(slot => slot.Value?.Id == hero.Id)) Log.Error("Can't choose a hero twice");
        else slots[index].Set(hero);
    }

    public void RemoveAt(int index) => slots[index].Set(null);

    public void Clear() => Replace(_ => null);

    /// <summary>Replaces each hero by the result of <paramref name="findHero"/>. If the result is null, the slot becomes empty.</summary>
    public void Replace(Func<ulong, IHero?> findHero)
    {
        foreach (ModelItem<IHero?> slot in slots)
        {
            if (slot.Value is { } hero) slot.Set(findHero(hero.Id));
        }
    }

    public IEnumerator<IReadOnlyModelItem<IHero?>> GetEnumerator() => slots.AsEnumerable().GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}

using System.Reflection;

namespace Brassfold.Cinderlot.Lib.Storage;

/// <summary>Finds cells that refer to a missing row of another table, in columns with a <see cref="RefersToAttribute"/>.</summary>
internal static class References
{
    public static IEnumerable<Fault> FindDangling<T>(Table<T> rows, IStuff stuff) where T : BaseItem =>
        from property in RowType.PropertiesOf(typeof(T))
        from reference in property.GetCustomAttributes<RefersToAttribute>()
        let targets = reference.FindTargets(stuff).ToArray()
        let fillers = reference.Required ? [] : reference.OrAny ? new[] { "", "None", "any", "Any" } : ["", "None"]
        let known = targets.SelectMany(target => target.Keys).Concat(fillers).ToHashSet()
        from row in rows
        from key in KeysIn(property.GetValue(row))
        where !known.Contains(key)
        let text = $"there is no \"{key}\" in {string.Join(" or ", targets.Select(target => target.File))}"
        select new Fault(row.At(property.Name), text) { IsWarning = reference.OnlyWarns, FailsOnlyBuild = !reference.OnlyWarns };

    private static IEnumerable<string> KeysIn(object? cell) => cell switch
    {
        IEnumerable<string> list => list,
        _ => [$"{cell}"],
    };
}

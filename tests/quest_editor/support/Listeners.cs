/*
 * Walks the object graph below a model and gives, for each ModelItem it meets, the number of
 * delegates held in that item's own fields. Count keeps a stack of objects to visit, GetFields
 * finds the next ones by reflection, and CountListeners turns a field value into a number.
 */
using System.Collections;
using System.Reflection;

namespace Brassfold.Cinderlot.Model.Quests.Tests;

/// <summary>Counts the listeners of observable model values.</summary>
internal static class Listeners
{
    private const BindingFlags Own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    /// <summary>
    /// Counts the listeners of all observable values that can be reached from <paramref name="model"/>, including private fields.
    /// </summary>
    public static Dictionary<ModelItem, int> Count(object model)
    {
        var counts = new Dictionary<ModelItem, int>(ReferenceEqualityComparer.Instance);
        var seen = new HashSet<object>(ReferenceEqualityComparer.Instance);
        var open = new Stack<object?>([model]);
        while (open.TryPop(out object? next))
        {
            // Delegates are counted but not followed, so the walk does not reach the targets of
            // listeners through them. Comparing by reference ends cycles and keeps counts.Add from
            // meeting an item twice.
            if (next is null or string or Delegate || next.GetType().IsPrimitive || !seen.Add(next)) continue;

            object?[] parts = next is IEnumerable several ? [.. several.Cast<object?>(), .. GetFields(next)] : GetFields(next);
            if (next is ModelItem item) counts.Add(item, parts.Sum(CountListeners));
            foreach (object? part in parts) open.Push(part);
        }

        return counts;
    }

    /// <summary>
    /// A field with two combined handlers counts as 2.
    /// </summary>
    private static int CountListeners(object? field) => field switch
    {
        Delegate listeners => listeners.GetInvocationList().Length,
        ValueType value => GetFields(value).OfType<Delegate[]>().Sum(listeners => listeners.Length),
        _ => 0,
    };

    private static object?[] GetFields(object owner)
    {
        List<object?> fields = [];
        // Reflection omits the private fields of base classes, so each level is read separately,
        // up to the first type outside the Cinderlot assemblies.
        for (Type? type = owner.GetType(); type is not null && IsOurs(type); type = type.BaseType)
            fields.AddRange(type.GetFields(Own).Select(field => field.GetValue(owner)));
        return [.. fields];
    }

    private static bool IsOurs(Type type) => type.Assembly.GetName().Name!.StartsWith("Cinderlot", StringComparison.Ordinal);
}

using System.Reflection;

namespace Brassfold.Cinderlot.Tests.Play.Flow;

/// <summary>Counts the components and event receivers that a running game still references, visible or not.</summary>
internal static class ObjectCounter
{
    private const BindingFlags OwnFields = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    private static readonly string[] Followed = ["Brassfold", "Cinderlot.Engine", "System.Collections"];

    /// <returns>A line with the number of instances for each type of component and each receiver.</returns>
    public static string[] Count(Stage stage)
    {
        HashSet<object> seen = new(ReferenceEqualityComparer.Instance);
        Stack<object?> open = new([stage]);
        while (open.TryPop(out object? next))
        {
            if (next is null || !seen.Add(next)) continue;
            foreach (object? held in ReferencesOf(next)) open.Push(held);
        }

        IEnumerable<string> components = seen.OfType<Component>().Select(component => component.GetType().Name);
        IEnumerable<string> receivers = seen.OfType<Delegate>().SelectMany(receiver => receiver.GetInvocationList())
            .Select(receiver => $"{receiver.Method.DeclaringType}.{receiver.Method.Name}");
        return [.. components.Concat(receivers).CountBy(name => name).Select(kind => $"{kind.Key}: {kind.Value}").Order()];
    }

    private static IEnumerable<object?> ReferencesOf(object holder) => holder switch
    {
        // Does not follow the references of the test itself, because they do not belong to the game.
        SteppedClock or HeadlessGame => [],
        Delegate receiver => receiver.GetInvocationList().Select(each => each.Target),
        Array array => array.GetType().GetElementType()!.IsPrimitive ? [] : array.Cast<object?>(),
        _ when IsFollowed(holder.GetType()) => Fields(holder.GetType()).Select(each => each.GetValue(holder)),
        _ => [],
    };

    private static bool IsFollowed(Type type) => Followed.Any((type.Namespace ?? "").StartsWith);

    private static IEnumerable<FieldInfo> Fields(Type? type) =>
        type is null ? [] : type.GetFields(OwnFields).Where(each => !each.FieldType.IsPrimitive).Concat(Fields(type.BaseType));
}

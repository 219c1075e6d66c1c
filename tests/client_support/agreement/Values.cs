using System.Collections.Concurrent;
using System.Globalization;
using System.Reflection;

namespace Brassfold.Cinderlot.Tests.Play;

/// <summary>Compares simple values, regardless of their types and of the objects that contain them.</summary>
internal static class Values
{
    /// <summary>
    /// The allowed difference between two times. The client sets its timers when a message arrives, which can take this long on a busy
    /// computer.
    /// </summary>
    public static readonly TimeSpan Lag = TimeSpan.FromMinutes(2);

    private static readonly ConcurrentDictionary<(Type, string), PropertyInfo?> Properties = [];

    public static object? Unwrap(object? value) => value switch
    {
        Lib.Common.V1.DecimalValue number => (decimal)number,
        IReadOnlyModelItem item and not System.Collections.IEnumerable => Unwrap(Property(item, "Value")),
        _ => value,
    };

    public static (object? Key, object? Value)? AsKeyAndValue(object entry) =>
        entry.GetType() is { IsGenericType: true } type && type.GetGenericTypeDefinition() == typeof(KeyValuePair<,>)
            ? (Property(entry, "Key"), Property(entry, "Value"))
            : null;

    public static bool Agree(object? first, object? second) => (first, second) switch
    {
        (DateTime one, DateTime other) => (one - other).Duration() < Lag,
        _ => Equals(first, second) || Text(first) == Text(second),
    };

    public static string Text(object? value) => Unwrap(value) switch
    {
        null => "nothing",
        Enum member => member.ToString("D"),
        float number => number.ToString("0.##", CultureInfo.InvariantCulture),
        decimal number => number.ToString("0.########", CultureInfo.InvariantCulture),
        var plain => Convert.ToString(plain, CultureInfo.InvariantCulture)!,
    };

    /// <summary>Returns the value of the property with this name, or null if the object has no such property.</summary>
    public static object? Property(object owner, string name) => Properties
        .GetOrAdd((owner.GetType(), name), static key => Array.Find(key.Item1.GetProperties(), property => property.Name == key.Item2))
        ?.GetValue(owner);

    /// <summary>Reads a private field of a model.</summary>
    public static T Private<T>(object model, string field) =>
        (T)model.GetType().GetField(field, BindingFlags.Instance | BindingFlags.NonPublic)!.GetValue(model)!;
}

using System.Collections;
using System.Collections.Concurrent;
using System.Reflection;
using Brassfold.Cinderlot.Model.Client;

namespace Brassfold.Cinderlot.Tests.Play;

/// <summary>Records all values of the client's models by their path, so that two points in time can be compared.</summary>
/// <remarks>
/// Contains all fields of all models that a message can change. If a field correctly differs after a login, add it to <see
/// cref="Omissions"/>.
/// </remarks>
public sealed class ModelSnapshot
{
    internal const BindingFlags Own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    private static readonly ConcurrentDictionary<Type, (FieldInfo Field, string Name)[]> Fields = [];

    private readonly Dictionary<string, object?> values = [];
    private readonly HashSet<FieldInfo> entered = [];
    private readonly object[] models;
    private readonly HashSet<Type> services;

    public ModelSnapshot(HeadlessGame game)
    {
        Assert.Empty(Omissions.Stale);
        ResponseHandlerModel registry = game.Get<ResponseHandlerModel>();
        models = [.. registry.GetType().GetProperties().Select(model => model.GetValue(registry)!).Distinct()];
        services = [.. models.SelectMany(model => DependenciesOf(model.GetType()))];
        foreach (object model in models.Where(model => model is not TimeProvider && !Omissions.Has(model.GetType())))
            AddFields(model.GetType().Name, model);
    }

    private object? this[string path] => values.GetValueOrDefault(path);

    /// <summary>
    /// Lists the differences between two snapshots. Leaves out values that the server renews regularly, if their timer has fired in the
    /// meantime.
    /// </summary>
    public IEnumerable<string> FindDifferences(ModelSnapshot later)
    {
        string[] changed = [.. values.Keys.Union(later.values.Keys).Where(path => !Values.Agree(this[path], later[path]))];
        string[] delivered =
        [
            .. from delivery in Omissions.Deliveries
               where values.Keys.Any(path => path.StartsWith(delivery.Timer) && HasMovedOn(this[path], later[path]))
               from path in delivery.Renews.Append(delivery.Timer)
               select path,
        ];
        return changed
            .Where(path => !delivered.Any(path.StartsWith) && !Omissions.Entries.Contains(path))
            .Select(path => $"{path}: {Values.Text(this[path])} before, {Values.Text(later[path])} after");
    }

    /// <summary>
    /// Whether a timer was restarted between two snapshots. Its time must have increased by more than 20 seconds, because smaller
    /// differences also occur without a restart: the client sets its timers only when a message arrives.
    /// </summary>
    private static bool HasMovedOn(object? before, object? after) =>
        (after as DateTime?) - (before as DateTime?) > TimeSpan.FromSeconds(20);

    private static IEnumerable<Type> DependenciesOf(Type model) => model.GetConstructors()
        .Concat<MethodBase>(model.GetMethods().Where(method => method.IsDefined(typeof(InjectAttribute))))
        .SelectMany(method => method.GetParameters())
        .Select(parameter => parameter.ParameterType);

    /// <summary>The name of a field, without the characters that the compiler adds for properties and parameters.</summary>
    internal static string NameOf(FieldInfo field) => field.Name.Split('<', '>').First(part => part != "");

    /// <summary>
    /// Returns a name for a list entry that does not depend on its index, because a login changes the order of some lists. Returns null if
    /// the entry has no suitable property.
    /// </summary>
    private static object? NameOf(object entry) => IsPlain(entry) ? entry : Property(entry, "Position", "Key", "ID", "Type", "Rarity");

    /// <summary>The ID of an entry. Patients in the hospital and passengers of a car have the ID of their hero.</summary>
    private static object? IdOf(object entry) =>
        Property(entry, "Id") ?? (Property(entry, "Hero") is { } hero ? Property(hero, "Id") : null);

    private static object? Property(object entry, params string[] names) =>
        names.Select(name => Values.Property(entry, name)).FirstOrDefault(value => value is not null);

    private static (FieldInfo Field, string Name)[] FieldsOf(Type type) =>
    [
        .. type.GetFields(Own).Select(field => (field, name: NameOf(field))).Where(each => !Omissions.Has(type, each.name)),
        .. type.BaseType is { } parent ? FieldsOf(parent) : [],
    ];

    private static bool IsPlain(object value) => value is IConvertible or TimeSpan or Int2;

    private void AddFields(string path, object owner)
    {
        foreach ((FieldInfo field, string name) in Fields.GetOrAdd(owner.GetType(), FieldsOf))
        {
            // Skips a field that is already being read. Otherwise, objects that refer to each other, such as the recipes for the rarities
            // of an item, would be read endlessly.
            if (services.Contains(field.FieldType) || !entered.Add(field)) continue;

            Add($"{path}.{name}", field.GetValue(owner));
            entered.Remove(field);
        }
    }

    private void Add(string path, object? item)
    {
        switch (Values.Unwrap(item))
        {
            case null or Delegate or TimeProvider:
                break;
            case ClientSessionTimer timer:
                if (!timer.Destroyed) values[path] = timer.NextTickDateTime;
                break;
            case long ticks when ticks > DateTime.UnixEpoch.Ticks:
                values[path] = new DateTime(ticks);
                break;
            case var value when IsPlain(value):
                values[path] = value;
                break;
            case IEnumerable list:
                AddEntries(path, list);
                break;
            case var value when !models.Contains(value):
                AddFields(path, value);
                break;
        }
    }

    private void AddEntries(string path, IEnumerable list)
    {
        HashSet<string> names = [];
        IEnumerable<object> entries = list.Cast<object?>().Select(Values.Unwrap).OfType<object>().OrderBy(IdOf);
        foreach ((int index, object entry) in entries.Index())
        {
            (object? key, object? value) = Values.AsKeyAndValue(entry) ?? (NameOf(entry) ?? $"#{index}", entry);
            string name = Values.Text(key);
            while (!names.Add(name)) name += "'";
            Add($"{path}[{name}]", value);
        }
    }
}

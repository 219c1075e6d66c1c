using System.Collections.Concurrent;
using System.Reflection;

namespace Cinderlot.Engine.Layouts;

/// <summary>Finds the classes that content files use. The end of the full name is sufficient if it is unique.</summary>
internal sealed class TypeCatalogue(IEnumerable<Assembly> assemblies)
{
    private readonly ILookup<string, Type> byName = assemblies.Append(typeof(Component).Assembly).Distinct()
        .SelectMany(assembly => assembly.GetTypes()).Where(type => type.IsClass).ToLookup(type => type.Name);

    private readonly ConcurrentDictionary<string, Type> components = new();

    public Type Component(string name, string kind = "component") =>
        components.GetOrAdd(name, _ => Find(name, kind, typeof(Component)));

    public Type Find(string name, string kind, Type baseType)
    {
        Type[] found = [.. byName[name[(name.LastIndexOf('.') + 1)..]]
            .Where(type => type.IsAssignableTo(baseType))
            .Where(type => $".{type.FullName}".Replace('+', '.').EndsWith($".{name}", StringComparison.Ordinal))];
        return found switch
        {
            [var only] => only,
            [] => throw new FormatException($"there is no {kind} \"{name}\""),
            _ => throw new FormatException($"\"{name}\" could be {string.Join(" or ", found.Select(type => type.FullName))}"),
        };
    }

    /// <summary>Finds a member of an object by its name in a layout, such as "color" or "Image.color".</summary>
    public Slot SlotOf(SceneObject target, string name)
    {
        int dot = name.LastIndexOf('.');
        if (dot < 0)
        {
            IEnumerable<string> holders = target.Components.Select(component => component.GetType().Name);
            return Slot.Find(target, name) ?? throw new FormatException($"none of {string.Join(", ", holders)} has \"{name}\"");
        }

        string holder = name[..dot];
        string member = name[(dot + 1)..];
        return Slot.Find(Component(holder), member) ?? throw new FormatException($"{holder} has no \"{member}\"");
    }
}

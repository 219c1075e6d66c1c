using System.Collections.Concurrent;
using System.Reflection;

namespace Cinderlot.Engine;

/// <summary>
/// Marks a method that the container calls with the required services. This works for objects that it has created and for the behaviours of
/// a scene, except those of objects that are copied later.
/// </summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class InjectAttribute : Attribute
{
    private const BindingFlags Declared = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    private static readonly ConcurrentDictionary<Type, MethodInfo[]> MethodsByType = new();

    /// <summary>Returns the marked methods, starting with those of the base classes. An overridden method is included only once.</summary>
    internal static MethodInfo[] MethodsOf(Type type) => MethodsByType.GetOrAdd(type, static type =>
    {
        MethodInfo[] inherited = type.BaseType is null ? [] : MethodsOf(type.BaseType);
        IEnumerable<MethodInfo> own = type.GetMethods(Declared).Where(method => method.IsDefined(typeof(InjectAttribute), inherit: false));
        return [.. inherited.Concat(own.OrderBy(method => method.MetadataToken)).DistinctBy(method => method.GetBaseDefinition())];
    });
}

/// <summary>
/// A service that the container calls in every frame. Bind its class under this interface, for example with
/// <see cref="Binding.AsAllContracts"/>.
/// </summary>
public interface ITickable
{
    void Tick();
}

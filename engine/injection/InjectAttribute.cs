using System.Collections.Concurrent;
using System.Reflection;

namespace Cinderlot.Engine;

/// <summary>Marks a method that the container calls with its services, on objects that it has built and on behaviours of a scene.</summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class InjectAttribute : Attribute
{
    private const BindingFlags Declared = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    private static readonly ConcurrentDictionary<Type, MethodInfo[]> MethodsByType = new();

    /// <summary>The marked methods, base classes first; an override counts as the method that it overrides.</summary>
    internal static MethodInfo[] MethodsOf(Type type) => MethodsByType.GetOrAdd(type, static type =>
    {
        MethodInfo[] inherited = type.BaseType is null ? [] : MethodsOf(type.BaseType);
        IEnumerable<MethodInfo> own = type.GetMethods(Declared).Where(method => method.IsDefined(typeof(InjectAttribute), inherit: false));
        return [.. inherited.Concat(own.OrderBy(method => method.MetadataToken)).DistinctBy(method => method.GetBaseDefinition())];
    });
}

/// <summary>Is called once a frame when its class is bound under this contract, as it is under all its contracts.</summary>
public interface ITickable
{
    void Tick();
}

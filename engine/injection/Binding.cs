using System.Reflection;

namespace Cinderlot.Engine;

/// <summary>
/// A class or object that the container provides as a single instance, and the contracts under which it can be requested.
/// </summary>
public sealed class Binding
{
    internal Binding(Type type, object? instance = null)
    {
        Type = type;
        Instance = instance;
        IsGiven = instance is not null;
    }

    internal Type Type { get; }
    internal bool IsGiven { get; }
    internal bool IsAtStart { get; private set; }
    internal object? Instance { get; set; }
    internal HashSet<Type> Contracts { get; } = [];
    internal Dictionary<string, object> Arguments { get; } = [];

    internal ConstructorInfo Constructor =>
        field ??= Type.GetConstructors(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic)
            .Where(constructor => !constructor.IsPrivate)
            .MaxBy(constructor => constructor.GetParameters().Length)!;

    /// <summary>The types of the constructor's parameters. Empty for an object that already exists.</summary>
    internal Type[] ConstructorNeeds => field ??= IsGiven ? [] : TypesOf(Constructor);

    internal Type[] MethodNeeds => field ??= [.. InjectAttribute.MethodsOf(Type).SelectMany(TypesOf)];

    public Binding As<TContract>()
    {
        if (!Type.IsAssignableTo(typeof(TContract)))
            throw new ArgumentException($"{Type.Name} is not assignable to {typeof(TContract).Name}");
        Contracts.Add(typeof(TContract));
        return this;
    }

    public Binding AsSelf()
    {
        Contracts.Add(Type);
        return this;
    }

    /// <summary>
    /// Binds the class under all its interfaces. Therefore, the container also calls its <see cref="ITickable"/> and
    /// <see cref="IDisposable"/> methods.
    /// </summary>
    public Binding AsAllContracts()
    {
        Contracts.UnionWith(Type.GetInterfaces());
        return this;
    }

    /// <summary>Creates the object when the container starts, even if no other object needs it.</summary>
    public Binding AtStart()
    {
        IsAtStart = true;
        return this;
    }

    /// <summary>Defines the value of a constructor parameter.</summary>
    public Binding WithArgument(string name, object value)
    {
        Arguments[name] = value;
        return this;
    }

    private static Type[] TypesOf(MethodBase method) => Array.ConvertAll(method.GetParameters(), parameter => parameter.ParameterType);
}

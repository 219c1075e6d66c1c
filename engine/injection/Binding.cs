using System.Reflection;

namespace Cinderlot.Engine;

/// <summary>One single instance of the container and the contracts under which it can be asked for.</summary>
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

    /// <summary>What the constructor, and later the injected methods, ask the container for.</summary>
    internal Type[] ConstructorNeeds => field ??= IsGiven ? [] : TypesOf(Constructor);

    internal Type[] MethodNeeds => field ??= [.. InjectAttribute.MethodsOf(Type).SelectMany(TypesOf)];

    public Binding As<TContract>()
    {
        if (!Type.IsAssignableTo(typeof(TContract))) throw new ArgumentException($"{Type.Name} is no {typeof(TContract).Name}");
        Contracts.Add(typeof(TContract));
        return this;
    }

    public Binding AsSelf()
    {
        Contracts.Add(Type);
        return this;
    }

    /// <summary>Every interface of the class, which also has it ticked and disposed when it implements those contracts.</summary>
    public Binding AsAllContracts()
    {
        Contracts.UnionWith(Type.GetInterfaces());
        return this;
    }

    /// <summary>Builds the object when the installing ends, whether or not anything asks for it.</summary>
    public Binding AtStart()
    {
        IsAtStart = true;
        return this;
    }

    /// <summary>Gives a value to the constructor's parameter of this name.</summary>
    public Binding WithArgument(string name, object value)
    {
        Arguments[name] = value;
        return this;
    }

    private static Type[] TypesOf(MethodBase method) => Array.ConvertAll(method.GetParameters(), parameter => parameter.ParameterType);
}

using System.Diagnostics.CodeAnalysis;
using System.Reflection;

namespace Cinderlot.Engine;

/// <summary>
/// Creates the single instances that installers declare, with their dependencies. Objects that need each other can use [Inject] methods,
/// because these run after both objects were created. If a contract has several bindings, a class that requests the contract gets the
/// object of the last binding. A class that requests a list of the contract gets the objects of all bindings.
/// </summary>
public sealed class Container : IDisposable
{
    private readonly Binding[] bindings;
    private readonly ILookup<Type, Binding> byContract;
    private readonly List<Binding> underConstruction = [];
    private readonly List<Binding> awaitingInjection = [];
    private readonly Stack<IDisposable> disposables = new();
    private ITickable[] tickables = [];

    public Container(params IEnumerable<Installer> installers)
    {
        bindings = [new Binding(typeof(Container), this).AsSelf(), .. installers.SelectMany(installer => installer.Install())];
        if (Array.Find(bindings, binding => binding.Contracts.Count == 0) is { } unreachable)
            throw new InvalidOperationException($"{unreachable.Type.Name} is bound without a contract. Add As<...>() or AsSelf()");
        byContract = bindings.SelectMany(binding => binding.Contracts, (binding, contract) => (binding, contract))
            .ToLookup(pair => pair.contract, pair => pair.binding);
    }

    /// <summary>
    /// Creates the objects that are bound with <see cref="Binding.AtStart"/>, in the order of their bindings, and then those that are
    /// called in every frame.
    /// </summary>
    public void Start()
    {
        foreach (Binding binding in bindings.Where(binding => binding.IsAtStart)) GetOrCreate(binding);
        tickables = Resolve<ITickable[]>();
    }

    public T Resolve<T>() where T : notnull => (T)Resolve(typeof(T));

    public object Resolve(Type contract) =>
        Find(contract) ?? throw new MissingServiceException($"{contract.Name} is requested, but no installer binds it");

    /// <summary>Calls the [Inject] methods of an object. The container does this by itself for the objects that it creates.</summary>
    public void Inject(object target)
    {
        foreach (MethodInfo method in InjectAttribute.MethodsOf(target.GetType()))
        {
            object?[] arguments = Array.ConvertAll(method.GetParameters(), FindArgument);
            if (target is Behaviour behaviour) behaviour.IsInjected = true;
            method.Invoke(target, BindingFlags.DoNotWrapExceptions, null, arguments, null);
        }
    }

    public void Tick()
    {
        foreach (ITickable tickable in tickables) Log.RunSafely(tickable, static tickable => tickable.Tick());
    }

    public void Dispose()
    {
        while (disposables.TryPop(out IDisposable? next)) Log.RunSafely(next.Dispose);
    }

    /// <summary>Whether the type is an array or list of a contract.</summary>
    private static bool IsList(Type contract, [NotNullWhen(true)] out Type? item)
    {
        item = contract.GetElementType() ?? (contract.IsGenericType ? contract.GenericTypeArguments[0] : null);
        return item is { IsValueType: false } && item.MakeArrayType().IsAssignableTo(contract);
    }

    private object? Find(Type contract)
    {
        if (byContract.Contains(contract)) return GetOrCreate(byContract[contract].Last());
        if (!IsList(contract, out Type? item)) return null;

        object[] all = [.. byContract[item].Select(GetOrCreate)];
        var list = Array.CreateInstance(item, all.Length);
        all.CopyTo(list, 0);
        return list;
    }

    private object GetOrCreate(Binding binding)
    {
        if (binding.Instance is not null) return binding.Instance;
        if (underConstruction.Contains(binding))
        {
            IEnumerable<string> circle =
                underConstruction.SkipWhile(other => other != binding).Append(binding).Select(each => each.Type.Name);
            throw new InvalidOperationException($"Constructors need each other: {string.Join(" -> ", circle)}. Use an [Inject] method.");
        }

        underConstruction.Add(binding);
        try
        {
            binding.Instance = Construct(binding);
        }
        finally
        {
            underConstruction.Remove(binding);
        }

        if (binding.Contracts.Contains(typeof(IDisposable))) disposables.Push((IDisposable)binding.Instance);
        if (InjectAttribute.MethodsOf(binding.Type).Length > 0) awaitingInjection.Add(binding);
        InjectReadyObjects();
        return binding.Instance;
    }

    /// <summary>Calls the [Inject] methods of new objects. Methods that need an unfinished object are called later.</summary>
    private void InjectReadyObjects()
    {
        while (awaitingInjection.Find(IsReady) is { } ready)
        {
            awaitingInjection.Remove(ready);
            Inject(ready.Instance!);
        }
    }

    private bool IsReady(Binding binding) => underConstruction.Count == 0 || !NeedsUnfinished(binding.MethodNeeds, seen: []);

    private bool NeedsUnfinished(IEnumerable<Type> contracts, HashSet<Binding> seen) =>
        contracts.SelectMany(BindingsFor)
            .Where(needed => needed.Instance is null && seen.Add(needed))
            .Any(needed => underConstruction.Contains(needed) || NeedsUnfinished(needed.ConstructorNeeds, seen));

    private IEnumerable<Binding> BindingsFor(Type contract)
    {
        if (byContract.Contains(contract)) return byContract[contract].TakeLast(1);
        return IsList(contract, out Type? item) ? byContract[item] : [];
    }

    private object Construct(Binding binding)
    {
        object?[] arguments = Array.ConvertAll(
            binding.Constructor.GetParameters(),
            parameter => binding.Arguments.TryGetValue(parameter.Name!, out object? argument) ? argument : FindArgument(parameter));
        return binding.Constructor.Invoke(BindingFlags.DoNotWrapExceptions, null, arguments, null);
    }

    private object? FindArgument(ParameterInfo parameter)
    {
        if (Find(parameter.ParameterType) is { } service) return service;
        if (parameter.HasDefaultValue) return parameter.DefaultValue;

        string method = $"{parameter.Member.DeclaringType!.Name}.{parameter.Member.Name}";
        throw new MissingServiceException($"{method} needs {parameter.ParameterType.Name}, but no installer binds it");
    }
}

using System.Reflection;
using Autofac;

namespace Cinderlot.Engine;

/// <summary>
/// Builds the single instances that installers declare. An object is known before its injected methods run, so objects may need
/// one another through those. Of several bindings of one contract the last one answers; a list of the contract holds them all.
/// </summary>
public sealed class Container : IDisposable
{
    private readonly Binding[] bindings;
    private readonly ILookup<Type, Binding> byContract;
    private readonly IContainer services;
    private readonly List<Binding> underConstruction = [];
    private readonly List<Binding> awaitingInjection = [];
    private readonly Stack<IDisposable> disposables = new();
    private ITickable[] tickables = [];

    public Container(params IEnumerable<Installer> installers)
    {
        bindings = [new Binding(typeof(Container), this).AsSelf(), .. installers.SelectMany(installer => installer.Install())];
        byContract = bindings.SelectMany(binding => binding.Contracts, (binding, contract) => (binding, contract))
            .ToLookup(pair => pair.contract, pair => pair.binding);

        var builder = new ContainerBuilder();
        foreach (Binding binding in bindings) Register(builder, binding);
        services = builder.Build();
    }

    /// <summary>Builds what is bound at start, in the order bound, then what is ticked.</summary>
    public void Start()
    {
        foreach (Binding binding in bindings.Where(binding => binding.IsAtStart)) Obtain(binding);
        tickables = Resolve<ITickable[]>();
    }

    public T Resolve<T>() where T : notnull => services.Resolve<T>();

    public object Resolve(Type contract) => services.Resolve(contract);

    /// <summary>Calls the marked methods of an object that the container has not built.</summary>
    public void Inject(object target)
    {
        foreach (MethodInfo method in InjectAttribute.MethodsOf(target.GetType()))
        {
            object?[] arguments = Array.ConvertAll(method.GetParameters(), ResolveArgument);
            if (target is Behaviour behaviour) behaviour.IsInjected = true;
            method.Invoke(target, BindingFlags.DoNotWrapExceptions, null, arguments, null);
        }
    }

    /// <summary>Copies a template and injects the copy's behaviours before they are created.</summary>
    public T Copy<T>(T template, Transform? parent) where T : Component
    {
        SceneObject copy = template.Owner.CopyDormant(parent);
        T twin = template.TwinOn(copy);
        foreach (Behaviour behaviour in copy.GetAllInChildren<Behaviour>(includeInactive: true)) Inject(behaviour);
        copy.Wake();
        return twin;
    }

    public void Tick()
    {
        foreach (ITickable tickable in tickables) Log.Guard(tickable, static tickable => tickable.Tick());
    }

    public void Dispose()
    {
        while (disposables.TryPop(out IDisposable? next)) Log.Guard(next.Dispose);
        services.Dispose();
    }

    private void Register(ContainerBuilder builder, Binding binding)
    {
        if (binding.Contracts.Count == 0) throw new InvalidOperationException($"{binding.Type.Name} is bound under no contract");
        builder.Register(_ => Obtain(binding)).As([.. binding.Contracts]).ExternallyOwned();
        if (binding.IsGiven) return;

        builder.RegisterType(binding.Type).Keyed<object>(binding).ExternallyOwned()
            .FindConstructorsWith(ConstructorsOf)
            .WithParameters(binding.Arguments.Select(argument => new NamedParameter(argument.Key, argument.Value)));
    }

    private object Obtain(Binding binding)
    {
        if (binding.Instance is not null) return binding.Instance;
        if (underConstruction.Contains(binding))
        {
            IEnumerable<string> ring =
                underConstruction.SkipWhile(other => other != binding).Append(binding).Select(each => each.Type.Name);
            throw new InvalidOperationException($"Constructors need one another: {string.Join(" -> ", ring)}. Use an [Inject] method.");
        }

        underConstruction.Add(binding);
        try
        {
            binding.Instance = services.ResolveKeyed<object>(binding);
        }
        finally
        {
            underConstruction.Remove(binding);
        }

        if (binding.Contracts.Contains(typeof(IDisposable))) disposables.Push((IDisposable)binding.Instance);
        if (InjectAttribute.MethodsOf(binding.Type).Length > 0) awaitingInjection.Add(binding);
        InjectThoseReady();
        return binding.Instance;
    }

    /// <summary>An object is injected at once, unless its methods need one whose constructor has yet to return.</summary>
    private void InjectThoseReady()
    {
        while (awaitingInjection.Find(IsReady) is { } ready)
        {
            awaitingInjection.Remove(ready);
            Inject(ready.Instance!);
        }
    }

    private bool IsReady(Binding binding) =>
        underConstruction.Count == 0 || !NeedsUnfinished(InjectAttribute.MethodsOf(binding.Type), seen: []);

    private bool NeedsUnfinished(IEnumerable<MethodBase> methods, HashSet<Binding> seen) =>
        methods.SelectMany(method => method.GetParameters())
            .SelectMany(parameter => BindingsFor(parameter.ParameterType))
            .Where(needed => needed.Instance is null && seen.Add(needed))
            .Any(needed => underConstruction.Contains(needed) || NeedsUnfinished(ConstructorsOf(needed.Type), seen));

    private IEnumerable<Binding> BindingsFor(Type contract)
    {
        if (byContract.Contains(contract)) return byContract[contract].TakeLast(1);
        Type? item = contract.GetElementType() ?? contract.GenericTypeArguments.FirstOrDefault();
        return item is null ? [] : byContract[item];
    }

    private object? ResolveArgument(ParameterInfo parameter)
    {
        if (services.IsRegistered(parameter.ParameterType)) return services.Resolve(parameter.ParameterType);
        if (parameter.HasDefaultValue) return parameter.DefaultValue;

        string method = $"{parameter.Member.DeclaringType!.Name}.{parameter.Member.Name}";
        throw new MissingServiceException($"{method} needs {parameter.ParameterType.Name}, which no installer binds");
    }

    private static ConstructorInfo[] ConstructorsOf(Type type) =>
        Array.FindAll(type.GetConstructors(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic), each => !each.IsPrivate);
}

namespace Cinderlot.Engine;

/// <summary>Declares the classes and objects that a container provides.</summary>
public abstract class Installer
{
    private readonly List<Binding> bindings = [];

    /// <summary>Creates an installer from a delegate, for programs and tests with only a few bindings of their own.</summary>
    public static Installer Of(Action<Installer> install) => new Inline(install);

    /// <summary>Binds a class. Use the methods of the result to define the contracts under which the class can be requested.</summary>
    public Binding Bind<TClass>() where TClass : class => Add(new(typeof(TClass)));

    public Binding Bind<TContract, TClass>() where TClass : class, TContract => Bind<TClass>().As<TContract>();

    /// <summary>Binds an existing object. The container neither calls its [Inject] methods nor disposes it.</summary>
    public Binding BindInstance<TContract>(TContract instance) where TContract : notnull =>
        Add(new(instance.GetType(), instance)).As<TContract>();

    internal List<Binding> Install()
    {
        bindings.Clear();
        InstallBindings();
        return bindings;
    }

    protected abstract void InstallBindings();

    private Binding Add(Binding binding)
    {
        bindings.Add(binding);
        return binding;
    }

    private sealed class Inline(Action<Installer> install) : Installer
    {
        protected override void InstallBindings() => install(this);
    }
}

namespace Brassfold.Common.Model;

/// <summary>An installer that declares states.</summary>
public abstract class StateInstaller : Installer
{
    /// <summary>A place asks for its windows by their class. A place itself joins the main machine by being bound here.</summary>
    protected void BindState<TState>() where TState : class, IState
    {
        Binding binding = Bind<TState>().AsSelf();
        if (typeof(TState).IsAssignableTo(typeof(DefaultState))) binding.As<DefaultState>();
    }
}

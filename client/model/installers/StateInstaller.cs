namespace Brassfold.Common.Model;

/// <summary>An installer that declares places and their windows.</summary>
public abstract class StateInstaller : Installer
{
    /// <summary>Binds a place, which joins the main machine by it, or the entry that a place asks for by its class.</summary>
    protected void BindState<TState>() where TState : class, IState
    {
        Binding binding = Bind<TState>().AsSelf();
        if (typeof(TState).IsAssignableTo(typeof(DefaultState))) binding.As<DefaultState>();
    }

    /// <summary>Binds a window, or a way out, of the places that are named after it.</summary>
    /// <example><code>BindWindow&lt;ItemInfoState&gt;().In&lt;WarehouseState&gt;().In&lt;ArenaState&gt;();</code></example>
    protected WindowBinding BindWindow<TWindow>() where TWindow : class, INestedState
    {
        Bind<TWindow>().AsSelf();
        return new WindowBinding(this, typeof(TWindow));
    }

    protected readonly struct WindowBinding(Installer installer, Type window)
    {
        public WindowBinding In<TPlace>() where TPlace : NestingState
        {
            installer.BindInstance(new WindowInPlace(window, typeof(TPlace)));
            return this;
        }
    }
}

namespace Brassfold.Common.Model;

/// <summary>The base class of the installers that register main states and their windows.</summary>
public abstract class StateInstaller : Installer
{
    /// <summary>Registers a main state, which is then added to the main state machine, or the first nested state of a main state.</summary>
    protected void BindState<TState>() where TState : class, IState
    {
        Binding binding = Bind<TState>().AsSelf();
        if (typeof(TState).IsAssignableTo(typeof(DefaultState))) binding.As<DefaultState>();
    }

    /// <summary>Registers a window or an exit state for the main states that are passed to <see cref="WindowBinding.In"/>.</summary>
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

using Brassfold.Cinderlot.Model.Fsm;

namespace Brassfold.Cinderlot.Model.PrepareToExpedition.Fsm;

/// <summary>Declares the game's states. Each feature binds its own, in its folder.</summary>
public sealed partial class GameStateMachinesInstaller : Installer
{
    protected override void InstallBindings()
    {
        BindState<GoToShopState>();
    }

    /// <summary>A place asks for its windows by their class; view-models follow them by their markers.</summary>
    private void BindState<TState>() where TState : class, IState => Bind<TState>().AsSelf();
}

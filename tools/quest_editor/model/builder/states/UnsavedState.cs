namespace Brassfold.Cinderlot.Model.Quests.Builder;

public interface IUnsavedState : INestedState;

/// <summary>Asks before something loses what was not saved.</summary>
public sealed class UnsavedState : ClosableState, IUnsavedState
{
    private Type? screen;

    public override void OnEnter(Args? args)
    {
        base.OnEnter(args);
        if (args is BackStateLayerArgs from) screen = from.BackState;
    }

    /// <summary>An earlier save may come to nothing while the question stands, and whoever answers it must know.</summary>
    public override ITransition<IState>? Event(EventArgs args) => args is ErrorEventArgs error && screen is not null
        ? new Transition<ErrorState, ErrorArgs>(new(screen, error.Message))
        : base.Event(args);

    protected override ITransition<IState>? GetBackTransition() => screen is null ? null : new Transition<IState>(screen);
}

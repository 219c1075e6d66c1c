namespace Brassfold.Cinderlot.Model.Quests.Builder;

public interface IUnsavedState : INestedState;

/// <summary>Asks for confirmation, for example before unsaved changes are lost.</summary>
public sealed class UnsavedState : ClosableState, IUnsavedState
{
    private Type? screen;

    public override void OnEnter(Args? args)
    {
        base.OnEnter(args);
        if (args is BackStateLayerArgs from) screen = from.BackState;
    }

    /// <summary>Replaces this question with the error window if an earlier save or load fails while the question is open.</summary>
    public override ITransition<IState>? Event(EventArgs args) => args is ErrorEventArgs error && screen is not null
        ? new Transition<ErrorState, ErrorArgs>(new(screen, error.Message))
        : base.Event(args);

    protected override ITransition<IState>? GetBackTransition() => screen is null ? null : new Transition<IState>(screen);
}

namespace Brassfold.Common.Model.Fsm;

/// <summary>A window that the back button closes.</summary>
public abstract class ClosableState : NestedState
{
    public static EventArgs CloseButton { get; } = new("global_back_invoked");

    public override ITransition<IState>? Event(EventArgs args) => args.Is(CloseButton) ? GetBackTransition() : base.Event(args);

    protected abstract ITransition<IState>? GetBackTransition();
}

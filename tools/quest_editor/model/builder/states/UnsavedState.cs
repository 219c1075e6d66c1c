namespace Brassfold.Cinderlot.Model.Quests.Builder;

public interface IUnsavedState : INestedState;

/// <summary>Asks before something loses what was not saved.</summary>
public sealed class UnsavedState : ClosableState, IUnsavedState
{
    private ITransition<IState>? backTransition;

    public override void OnEnter(Args? args)
    {
        base.OnEnter(args);
        if (args is BackStateLayerArgs from) backTransition = new Transition<IState>(from.BackState);
    }

    protected override ITransition<IState>? GetBackTransition() => backTransition;
}

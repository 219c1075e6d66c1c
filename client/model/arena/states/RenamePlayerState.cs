using Brassfold.Cinderlot.Model.Arena;

namespace Brassfold.Cinderlot.Model.Fsm.Arena;

public interface IRenamePlayerState : INestedState;

/// <summary>Asks for the player's name. If he closes the window without entering one, he leaves the arena.</summary>
public sealed class RenamePlayerState(IInputPlayerNameModel nameModel, IPlayerInfoModel playerInfo) : ClosableState, IRenamePlayerState
{
    public override void OnEnter(Args? args)
    {
        base.OnEnter(args);
        nameModel.Setup("arena_select_name_title", "arena_select_name_apply");
    }

    protected override ITransition<IState> GetBackTransition() =>
        playerInfo.IsNameSelected.Value ? new Transition<ArenaEntryState>() : new Transition<ExitState>();
}

using Brassfold.Cinderlot.Model.Battle;

namespace Brassfold.Cinderlot.Model.Fsm.Battle;

/// <summary>Entered after a reconnect. Continues at the place where the player is according to the server.</summary>
public sealed class BattleFinalizationAfterPendingState(IBattleModelInternal battleModel) : NestedState, IStepState
{
    public static EventArgs ToBattle { get; } = new("to_battle");

    public override void OnEnter(Args? args)
    {
        base.OnEnter(args);
        battleModel.CheckGameState();
    }

    public override ITransition<IState>? Event(EventArgs args) => args.Is(ToBattle) ? new Transition<BattleEntryState>() : base.Event(args);
}

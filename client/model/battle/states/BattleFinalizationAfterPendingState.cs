using Brassfold.Cinderlot.Model.Battle;

namespace Brassfold.Cinderlot.Model.Fsm.Battle;

/// <summary>Continues the battle after a reconnect, or leaves it if the server has already ended it.</summary>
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

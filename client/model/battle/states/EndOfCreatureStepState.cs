/*
 * Closes the turn cycle: on entry it has the battle model evaluate the finished turn, and the
 * event that follows either starts the next turn in CreatureStepState or leads to
 * BattleFinalizationState.
 */
using Brassfold.Cinderlot.Model.Battle;

namespace Brassfold.Cinderlot.Model.Fsm.Battle;

/// <summary>Checks whether the battle is over. If not, the next turn starts.</summary>
public sealed class EndOfCreatureStepState(IBattleModel battleModel) : FightState, IStepState
{
    public static EventArgs ContinueBattle { get; } = new("continue_battle");

    public override void OnEnter(Args? args)
    {
        base.OnEnter(args);
        battleModel.EndOfCreatureStep();
    }

    public override ITransition<IState>? Event(EventArgs args)
    {
        if (args.Is(BattleEntryState.FinalizationBattle)) return new Transition<BattleFinalizationState>();
        return args.Is(ContinueBattle) ? new Transition<CreatureStepState>() : base.Event(args);
    }
}

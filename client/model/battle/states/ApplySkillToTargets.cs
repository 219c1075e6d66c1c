/*
 * Lets the battle model apply the effects of a skill while this state is active, then moves on to
 * the queue update when ToUpdateQueueState arrives.
 */
using Brassfold.Cinderlot.Model.Battle;

namespace Brassfold.Cinderlot.Model.Fsm.Battle;

/// <summary>Applies the effects of a skill one after another.</summary>
public sealed class ApplySkillToTargets(IBattleModel battleModel) : FightState, IStepState
{
    public override void OnEnter(Args? args)
    {
        base.OnEnter(args);
        // Without a battle process, or with zero iterations, there is nothing to apply, so the
        // turn ends at once.
        if (battleModel.BattleProcess is { IterationsCount: > 0 }) battleModel.EnableApplySkills(true);
        else battleModel.TurnEnd();
    }

    public override ITransition<IState>? Event(EventArgs args) =>
        args.Is(BattleEntryState.ToUpdateQueueState) ? new Transition<UpdateQueueViewState>() : base.Event(args);

    public override void OnExit() => battleModel.EnableApplySkills(false);
}

using Brassfold.Cinderlot.Model.Battle;

namespace Brassfold.Cinderlot.Model.Fsm.Battle;

public interface IUseSkillState : INestedState;

/// <summary>Waits until the attack reaches its targets. If the turn is skipped, the next state follows at once.</summary>
public sealed class UseSkillState(IBattleModel battleModel) : FightState, IUseSkillState, IStepState
{
    public static EventArgs ToEndOfApplySkillState { get; } = new("end_apply_skill");

    public override void OnEnter(Args? args)
    {
        base.OnEnter(args);
        battleModel.StartApplySkill();
    }

    public override ITransition<IState>? Event(EventArgs args)
    {
        if (args.Is(ToEndOfApplySkillState)) return new Transition<ApplySkillToTargets>();
        return args.Is(BattleEntryState.ToUpdateQueueState) ? new Transition<UpdateQueueViewState>() : base.Event(args);
    }
}

using Brassfold.Cinderlot.Model.Battle;

namespace Brassfold.Cinderlot.Model.Fsm.Battle;

/// <summary>Starts a turn. An arena opponent waits in this state for a moment, as if he were thinking.</summary>
public sealed class CreatureStepState(IBattleModel battleModel) : FightState, IStepState
{
    public static EventArgs UserSelectSkill { get; } = new("battle_user_select_skill");

    public override void OnEnter(Args? args)
    {
        base.OnEnter(args);
        battleModel.SetCurrentActiveCreature();
    }

    public override ITransition<IState>? Event(EventArgs args)
    {
        if (args.Is(UserSelectSkillState.ApplySkill)) return new Transition<UseSkillState>();
        return args.Is(UserSelectSkill) ? new Transition<UserSelectSkillState>() : base.Event(args);
    }
}

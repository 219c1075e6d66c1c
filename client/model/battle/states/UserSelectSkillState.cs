/*
 * Does nothing on entry and only waits for events: a chosen skill leads to UseSkillState, and the
 * information window can open in between.
 */
namespace Brassfold.Cinderlot.Model.Fsm.Battle;

public interface IUserSelectSkillState : INestedState;

/// <summary>Waits for the player to choose a skill and its target.</summary>
public sealed class UserSelectSkillState : FightState, IUserSelectSkillState, IUserIdleState
{
    public static EventArgs ApplySkill { get; } = new("battle_apply_skill");
    public static EventArgs AutoSelectSkillEnabled { get; } = new("battle_auto_select_skill");

    public override ITransition<IState>? Event(EventArgs args)
    {
        if (args.Is(ApplySkill)) return new Transition<UseSkillState>();
        // Entering CreatureStepState again repeats SetCurrentActiveCreature, so the turn starts
        // anew with automatic selection enabled.
        if (args.Is(AutoSelectSkillEnabled)) return new Transition<CreatureStepState>();
        return args.Is(BattleState.CharInfoState) ? Open<CharInfoInBattleState>(0) : base.Event(args);
    }
}

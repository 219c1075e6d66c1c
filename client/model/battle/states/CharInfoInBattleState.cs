using Brassfold.Cinderlot.Model.Battle;
using Brassfold.Cinderlot.Model.Tutorial;

namespace Brassfold.Cinderlot.Model.Fsm.Battle;

public interface ICharInfoInBattleState : INestedState;

/// <summary>
/// Shows information about a creature during a battle. An animation that has already started ends behind the window, but the next step of
/// the battle begins only when the window closes.
/// </summary>
public sealed class CharInfoInBattleState(ICharInfoWindowModel window, ITutorialModel tutorial)
    : ClosableState, ICharInfoInBattleState, IFightState, IUserIdleState
{
    private const int WindowExplanationStage = 2;

    private Type backState = typeof(UserSelectSkillState);

    public static EntryArgs EntryArgs { get; } = new("from_char_info");

    public override Type GetPendingStateType() => typeof(BattleFinalizationAfterPendingState);

    public override void OnEnter(Args? args)
    {
        backState = (args as BackStateLayerArgs)?.BackState
            ?? throw new ArgumentException("State CharInfoInBattle require BackStateLayerArgs");
        window.SkillInfoIsActiveValue = false;
        base.OnEnter(args);
    }

    public override ITransition<IState>? Event(EventArgs args)
    {
        if (args.Is(UpdateQueueViewState.QueueUpdateIsOver)) backState = typeof(EndOfCreatureStepState);
        else if (args.Is(UseSkillState.ToEndOfApplySkillState)) backState = typeof(ApplySkillToTargets);
        else if (args.Is(BattleEntryState.ToUpdateQueueState)) backState = typeof(UpdateQueueViewState);

        return base.Event(args);
    }

    protected override ITransition<IState>? GetBackTransition() =>
        tutorial.GetStageActiveIndex(TutorialEnum.tutorial_3_combat_2) == WindowExplanationStage
            ? null
            : new Transition<IState, EntryArgs>(backState, EntryArgs);
}

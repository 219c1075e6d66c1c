using Brassfold.Cinderlot.Model.Battle;
using Brassfold.Cinderlot.Model.Fsm.Arena;

namespace Brassfold.Cinderlot.Model.Fsm.Battle;

public interface IBattleState : IState;

/// <summary>Marks the states in which the combat music plays.</summary>
public interface ICombatState : IState;

/// <summary>
/// The player is on the battlefield. Most nested states call one step of the model, which raises the event for the next state.
/// </summary>
/// <remarks>
/// Each turn runs through these states:
/// <list type="number">
/// <item>
/// <see cref="CreatureStepState"/>: <see cref="BattleModel.SetCurrentActiveCreature"/> selects the next creature. If the AI controls it,
/// the AI also chooses its action.
/// </item>
/// <item>
/// <see cref="UserSelectSkillState"/>, only if the player controls the creature: he uses <see cref="BattleModel.SkillSelected"/> and
/// <see cref="BattleModel.SetCreatureAsTarget"/>, or <see cref="BattleModel.HandleSkipStepClick"/>.
/// </item>
/// <item>
/// <see cref="UseSkillState"/>: <see cref="BattleModel.StartApplySkill"/> spends the action points and plays the attack animation. When
/// the attack reaches its targets, the hits are rolled. If the turn is skipped, <see cref="UpdateQueueViewState"/> follows at once.
/// </item>
/// <item>
/// <see cref="ApplySkillToTargets"/>: <see cref="BattleModel.EnableApplySkills"/> applies the effects one after another.
/// <see cref="BattleModel.TurnEnd"/> reports the turn to the server.
/// </item>
/// <item>
/// <see cref="UpdateQueueViewState"/>: the portraits move to their new positions. Then their view calls
/// <see cref="BattleModel.QueueUpdateIsOver"/>.
/// </item>
/// <item>
/// <see cref="EndOfCreatureStepState"/>: <see cref="BattleModel.EndOfCreatureStep"/> starts the next turn, or
/// <see cref="BattleFinalizationState"/> if the battle is over.
/// </item>
/// </list>
/// A new battle starts with <see cref="UpdateQueueViewState"/>.
/// </remarks>
public sealed class BattleState(
    IBattleModel battleModel,
    INestedStateMachine windows,
    BattleEntryState entryState,
    IConnectionPendingState connectionPendingState,
    IConnectionExitState connectionExitState)
    : NestingState(windows, entryState, connectionPendingState, connectionExitState, new ServiceExitState()),
        IBattleState, ICombatState, ILaunchSuccedState
{
    public static EventArgs CharInfoState { get; } = new("char_info_state");
    public static EventArgs GoMap { get; } = new("battle_gomap");
    public static EventArgs GoDowntown { get; } = new("battle_godowntown");
    public static EventArgs GoDowntownFromArena { get; } = new("battle_godowntown_fromarena");

    public override void OnEnter(Args? args)
    {
        base.OnEnter(args);
        NestedStateMachine.Start<BattleEntryState>();
    }

    public override ITransition<IState>? Event(EventArgs args)
    {
        if (args.Is(GoMap)) return new Transition<BattleToMapSceneState>();
        if (args.Is(GoDowntown)) return new Transition<BattleToMenuSceneState>();
        return args.Is(GoDowntownFromArena) ? new Transition<BattleToArenaMenuSceneState>() : base.Event(args);
    }

    public override void OnExit()
    {
        base.OnExit();
        battleModel.ClearData();
    }
}

public sealed class BattleExitToMapState() : ExitState(BattleState.GoMap);

public sealed class BattleExitToDowntownState() : ExitState(BattleState.GoDowntown);

using Brassfold.Cinderlot.Model.Battle;
using Brassfold.Cinderlot.Model.Fsm.Arena;

namespace Brassfold.Cinderlot.Model.Fsm.Battle;

public interface IBattleState : IState;

/// <summary>Marks the places in which the combat music plays.</summary>
public interface ICombatState : IState;

/// <summary>The battlefield. Its nested states pace the fight: each asks the model for one step, which raises the next event.</summary>
/// <remarks>
/// Every turn goes once round this ring:
/// <list type="number">
/// <item><see cref="CreatureStepState"/>: <see cref="BattleModel.SetCurrentActiveCreature"/> finds who acts, and chooses for the AI.</item>
/// <item>
/// <see cref="UserSelectSkillState"/>, if the player is to choose: <see cref="BattleModel.SkillSelected"/> and
/// <see cref="BattleModel.SetCreatureAsTarget"/>, or <see cref="BattleModel.HandleSkipStepClick"/>.
/// </item>
/// <item>
/// <see cref="UseSkillState"/>: <see cref="BattleModel.StartApplySkill"/> pays, and shows the attack. At its end the hits are rolled. A
/// skipped turn goes on with the portraits.
/// </item>
/// <item>
/// <see cref="ApplySkillToTargets"/>: <see cref="BattleModel.EnableApplySkills"/> lets one effect after another land;
/// <see cref="BattleModel.TurnEnd"/> reports the turn.
/// </item>
/// <item>
/// <see cref="UpdateQueueViewState"/>: the portraits move, and their view calls <see cref="BattleModel.QueueUpdateIsOver"/>.
/// </item>
/// <item>
/// <see cref="EndOfCreatureStepState"/>: <see cref="BattleModel.EndOfCreatureStep"/> begins the next turn, or leaves the ring for
/// <see cref="BattleFinalizationState"/>.
/// </item>
/// </list>
/// A battle enters the ring at the portraits.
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

/*
 * Tells the map model and then the battle model that the battle scene is loaded, and waits for
 * their answer as an event. BattleInitialized leads into the turn cycle through
 * UpdateQueueViewState, and FinalizationBattle skips it and goes straight to the end of the
 * battle.
 */
using Brassfold.Cinderlot.Model.Battle;
using Brassfold.Cinderlot.Model.Map;

namespace Brassfold.Cinderlot.Model.Fsm.Battle;

/// <summary>Waits for the start data of a battle, after its scene has been loaded.</summary>
public sealed class BattleEntryState(IBattleModel battleModel, IMapModelInternal mapModel) : EntryState, IStepState
{
    public static EventArgs BattleInitialized { get; } = new("battle_initialized");
    /// <summary>
    /// Not handled in this state: StepQueueModel.HandleStep raises it, and UseSkillState,
    /// ApplySkillToTargets and CharInfoInBattleState react to it.
    /// </summary>
    public static EventArgs ToUpdateQueueState { get; } = new("battle_update_queue");
    public static EventArgs FinalizationBattle { get; } = new("finalization_battle");

    public override Type GetPendingStateType() => typeof(BattleFinalizationAfterPendingState);

    public override void OnEnter(Args? args)
    {
        base.OnEnter(args);
        mapModel.OnBattleLoaded();
        battleModel.BattleSceneLoaded();
    }

    public override ITransition<IState>? Event(EventArgs args)
    {
        if (args.Is(BattleInitialized)) return new Transition<UpdateQueueViewState>();
        return args.Is(FinalizationBattle) ? new Transition<BattleFinalizationState>() : base.Event(args);
    }

    /// <summary>Returns null, because the player cannot leave a battle.</summary>
    protected override ITransition<IState>? GetBackTransition() => null;
}

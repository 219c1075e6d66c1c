/*
 * Starts the finalization in the battle model on entry and then stays until one of four result
 * events arrives. Each event selects its own result state, with separate pairs for normal and
 * arena battles.
 */
using Brassfold.Cinderlot.Model.Battle;
using Brassfold.Cinderlot.Model.Fsm.Arena;

namespace Brassfold.Cinderlot.Model.Fsm.Battle;

/// <summary>Reports the end of the battle to the server and waits for the result.</summary>
public sealed class BattleFinalizationState(IBattleModel battleModel) : NestedState, IStepState
{
    public static EventArgs BattleVictory { get; } = new("battle_victory");
    public static EventArgs BattleDefeat { get; } = new("battle_defeat");
    public static EventArgs ArenaBattleVictory { get; } = new("arena_battle_victory");
    public static EventArgs ArenaBattleDefeat { get; } = new("arena_battle_defeat");

    /// <summary>
    /// After a reconnect the battle does not return here directly:
    /// BattleFinalizationAfterPendingState first calls CheckGameState, and its ToBattle event leads
    /// back to BattleEntryState.
    /// </summary>
    public override Type GetPendingStateType() => typeof(BattleFinalizationAfterPendingState);

    public override void OnEnter(Args? args)
    {
        base.OnEnter(args);
        battleModel.FinalizationBattle();
    }

    public override ITransition<IState>? Event(EventArgs args)
    {
        if (args.Is(BattleVictory)) return new Transition<VictoryState>();
        if (args.Is(BattleDefeat)) return new Transition<DefeatState>();
        if (args.Is(ArenaBattleVictory)) return new Transition<BattleVictoryState>();
        return args.Is(ArenaBattleDefeat) ? new Transition<BattleDefeatState>() : base.Event(args);
    }
}

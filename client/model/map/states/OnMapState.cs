using Brassfold.Cinderlot.Model.Fsm.BattleAnalyzer;
using Brassfold.Cinderlot.Model.Fsm.LootSync;
using Brassfold.Cinderlot.Model.Fsm.Reward;
using Brassfold.Cinderlot.Model.Map;

namespace Brassfold.Cinderlot.Model.Fsm.Map;

/// <summary>The map without an open window. A battle or a dialogue can interrupt this state, even while the car is driving.</summary>
public abstract class OnMapState(IMapModelInternal map, bool movementStopped) : NestedState, IQuestDialogueAccessibleState
{
    public static EventArgs RecallDialogue { get; } = new("recall_dialogue");
    public static EventArgs ForceRecall { get; } = new("moveonman_forcerecall");
    public static EventArgs NotEnoughFuel { get; } = new("not_enough_fuel");
    public static EventArgs StartLoading { get; } = new("start_loading");

    /// <summary>Makes the state call <see cref="IMapModelInternal.CheckCell"/> on entry.</summary>
    public static EntryArgs CheckCells => new("check_cells");

    protected IMapModelInternal Map { get; } = map;

    public override Type GetPendingStateType() => typeof(CheckForLootState);

    public override void OnEnter(Args? args)
    {
        base.OnEnter(args);
        Map.MovementStopped.Set(movementStopped);
        Map.InputEnable.Set(true);
        Stage.Current.Input.MultiTouchEnabled = true; // for pinch-to-zoom

        // A quest may have requested its battle while the scene was loading or a window was open.
        if ((args as EntryArgs)?.Id == CheckCells.Id || Map.QuestFightRequested) Map.CheckCell();
    }

    public override void OnExit()
    {
        Stage.Current.Input.MultiTouchEnabled = false;
        base.OnExit();
    }

    public override ITransition<IState>? Event(EventArgs args)
    {
        if (args.Is(MapState.ToBattle)) return new Transition<MapToBattleState>();
        if (args.Is(MapState.ToBattleWithAnimation)) return AfterAnimation<MapToBattleState>();
        if (args.Is(MapState.ToBattleAnalyzerWithAnimation)) return AfterAnimation<BattleAnalyzerState>();
        if (args.Is(RecallDialogue)) return AfterAnimation<RecallDialogueState>();
        if (args.Is(NotEnoughFuel)) return new Transition<OutOfFuelState>();
        if (args.Is(StartLoading)) return new Transition<MapLoadingState>();
        if (args.Is(ToRewards)) return Open<RewardState>();
        if (args.Is(QuestDialogueStarted)) return StopForDialogue();
        if (!args.Is(ForceRecall)) return base.Event(args);

        Map.Recall();
        return new Transition<MapExitToDowntownState>();
    }

    private static Transition AfterAnimation<TState>() where TState : IState => Open<MapWaitAnimationState>(typeof(TState), 1);

    private Transition StopForDialogue()
    {
        Map.Interrupt();
        Map.InputEnable.Set(false);
        return new Transition<InmapQuestDalogueState, BackStateEntryLayerArgs>(new(typeof(MoveOnMapState), CheckCells, 1));
    }
}

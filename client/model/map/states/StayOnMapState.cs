using Brassfold.Cinderlot.Model.Fsm.Downtown;
using Brassfold.Cinderlot.Model.Fsm.Quests;
using Brassfold.Cinderlot.Model.Fsm.RateUs;
using Brassfold.Cinderlot.Model.Map;

namespace Brassfold.Cinderlot.Model.Fsm.Map;

public interface IStayOnMapState : IEntryState, ITutorialState, IRateUsAccessibleState, IRewardAccessibleState;

/// <summary>The state while the car is standing and the player chooses where to go.</summary>
public sealed class StayOnMapState(IMapModelInternal map) : OnMapState(map, movementStopped: true), IStayOnMapState
{
    public static EventArgs StartMove { get; } = new("start_move");

    public override ITransition<IState>? Event(EventArgs args)
    {
        if (args.Is(StartMove)) return new Transition<MoveOnMapState>();
        if (args.Is(DowntownEntryState.OpenQuestLog)) return Open<QuestLogState>();
        if (args.Is(MapState.GoEvacuation)) return Open<EvacuationState>();
        if (args.Is(MapState.GoCamping)) return Open<CampingState>();
        return args.Is(ToRateUs) ? Open<RateUsState>() : base.Event(args);
    }
}

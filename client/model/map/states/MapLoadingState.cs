using Brassfold.Cinderlot.Model.Map;

namespace Brassfold.Cinderlot.Model.Fsm.Map;

/// <summary>Waits until the view shows the location to which a quest has moved the car.</summary>
public sealed class MapLoadingState(IMapModel map) : NestedState, IStepState
{
    public static EventArgs DoneTransition { get; } = new("done_transition");

    public bool ToCheckCells { get; private set; }

    public override void OnEnter(Args? args)
    {
        // Only sets the value to true and never to false, because a reconnect enters this state again without arguments.
        if ((args as EntryArgs)?.Id == InmapQuestDalogueState.LoadMapArgs.Id) ToCheckCells = true;
        base.OnEnter(args);
    }

    public override ITransition<IState>? Event(EventArgs args)
    {
        if (!args.Is(DoneTransition)) return base.Event(args);
        if (!ToCheckCells) return new Transition<StayOnMapState>();

        // If the quest has moved the car to the cell for the return to town, the player must not be asked at once whether he wants to go
        // home.
        ToCheckCells = false;
        map.RecallChipChecked = true;
        map.QuestChipChecked = false;
        return MoveOnMapState.Resume;
    }
}

using Brassfold.Cinderlot.Model.Map;

namespace Brassfold.Cinderlot.Model.Fsm.Map;

/// <summary>Waits until the view shows the location to which a quest has moved the car.</summary>
public sealed class MapLoadingState(IMapModel map) : NestedState, IStepState
{
    public static EventArgs DoneTransition { get; } = new("done_transition");

    public bool ToCheckCells { get; private set; }

    public override void OnEnter(Args? args)
    {
        // Not set to false here, because a reconnect enters this state again without arguments.
        if ((args as EntryArgs)?.Id == InmapQuestDalogueState.LoadMapArgs.Id) ToCheckCells = true;
        base.OnEnter(args);
    }

    public override ITransition<IState>? Event(EventArgs args)
    {
        if (!args.Is(DoneTransition)) return base.Event(args);
        if (!ToCheckCells) return new Transition<StayOnMapState>();

        // If the quest has moved the car to the recall chip, the player must not be asked whether he wants to go home.
        ToCheckCells = false;
        map.RecallChipChecked = true;
        map.QuestChipChecked = false;
        return MoveOnMapState.Resume;
    }
}

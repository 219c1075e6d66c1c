using Brassfold.Cinderlot.Model.Map;

namespace Brassfold.Cinderlot.Model.Fsm.Map;

/// <summary>Waits until the screen shows the location to which a quest has moved the car.</summary>
public sealed class MapLoadingState(IMapModel map) : NestedState, IStepState
{
    public static EventArgs DoneTransition { get; } = new("done_transition");

    public bool ToCheckCells { get; private set; }

    public override void OnEnter(Args? args)
    {
        // Not cleared here: a reconnect enters this state again without arguments.
        if ((args as EntryArgs)?.Id == InmapQuestDalogueState.LoadMapArgs.Id) ToCheckCells = true;
        base.OnEnter(args);
    }

    public override ITransition<IState>? Event(EventArgs args)
    {
        if (!args.Is(DoneTransition)) return base.Event(args);
        if (!ToCheckCells) return new Transition<StayOnMapState>();

        // If the quest has put the car on the recall chip, do not ask whether the player wants to leave.
        ToCheckCells = false;
        map.RecallChipChecked = true;
        map.QuestChipChecked = false;
        return MoveOnMapState.Resume;
    }
}

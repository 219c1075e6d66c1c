using Brassfold.Cinderlot.Model.Fsm.Downtown;

namespace Brassfold.Cinderlot.Model.Fsm.Avanpost;

public interface IAvanpostState : INestedState, ITutorialState;

/// <summary>The outpost's window in town, with one door to the missions and one to its people.</summary>
public sealed class AvanpostState : ClosableState, IAvanpostState
{
    public static EventArgs ToMissions { get; } = new("avanpost_to_missions");

    public static EventArgs ToNpc { get; } = new("avanpost_to_npc");

    public override ITransition<IState>? Event(EventArgs args)
    {
        if (args.Is(ToMissions)) return new Transition<AvanpostToMissionsState>();
        return args.Is(ToNpc) ? Open<NpcState>(layer: 1) : base.Event(args);
    }

    protected override ITransition<IState> GetBackTransition() => new Transition<DowntownEntryState>();
}

/// <summary>Leaves the town for the board of missions.</summary>
public sealed class AvanpostToMissionsState() : ExitState(DowntownState.OpenMissions);

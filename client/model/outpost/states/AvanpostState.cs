using Brassfold.Cinderlot.Model.Fsm.Downtown;

namespace Brassfold.Cinderlot.Model.Fsm.Avanpost;

public interface IAvanpostState : INestedState, ITutorialState;

/// <summary>The outpost's window in town. It leads to the missions and to the characters.</summary>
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

/// <summary>Leaves the town and opens the missions.</summary>
public sealed class AvanpostToMissionsState() : ExitState(DowntownState.OpenMissions);

using Brassfold.Cinderlot.Model.Fsm.Map;
using Brassfold.Cinderlot.Model.LootSync;
using Brassfold.Cinderlot.Model.Map;

namespace Brassfold.Cinderlot.Model.Fsm.LootSync;

public interface ICheckForLootState : IEntryState;

/// <summary>Waits until the server has sent the loot of the last battle.</summary>
public sealed class CheckForLootState(IMapModelInternal map, ILootSyncModelInternal loot) : NestedState, ICheckForLootState, IStepState
{
    public static EventArgs ToMap { get; } = new("to_map");
    public static EventArgs ToLootSync { get; } = new("to_loot_sync");

    public override void OnEnter(Args? args)
    {
        base.OnEnter(args);
        map.InputEnable.Set(false);
        loot.CheckForLoot();
    }

    public override ITransition<IState>? Event(EventArgs args)
    {
        if (args.Is(ToMap)) return MoveOnMapState.Resume;

        return args.Is(ToLootSync) ? new Transition<LootSyncState>() : base.Event(args);
    }
}

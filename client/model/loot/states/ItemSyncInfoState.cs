using Brassfold.Cinderlot.Model.Fsm.ItemInfo;
using Brassfold.Cinderlot.Model.Fsm.Map;

namespace Brassfold.Cinderlot.Model.Fsm.LootSync;

public interface IItemSyncInfoState : INestedState;

/// <summary>Shows information about an item in the loot or in the trunk.</summary>
public sealed class ItemSyncInfoState : PopupState, IItemSyncInfoState
{
    public static EventArgs ToDropInfo => ItemInfoState.ToDropInfo;

    public override Type GetPendingStateType() =>
        GetBackTransition()?.ToState == typeof(LootSyncState) ? typeof(CheckForLootState) : typeof(CampingState);

    public override ITransition<IState>? Event(EventArgs args) =>
        args.Is(ToDropInfo) ? Open<DropInfoState>(LayerArgs.Top) : base.Event(args);
}

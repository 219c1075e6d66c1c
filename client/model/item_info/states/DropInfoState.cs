using Brassfold.Cinderlot.Model.Drop;
using Brassfold.Cinderlot.Model.ItemInfo;

namespace Brassfold.Cinderlot.Model.Fsm.ItemInfo;

public interface IDropInfoState : INestedState;

/// <summary>What a chest can give. Going back walks out through the chests that the player has looked into.</summary>
public sealed class DropInfoState(IDropPoolModel dropPool, IItemInfoModel itemInfo) : PopupState, IDropInfoState
{
    public static EventArgs ToItemInfo { get; } = new("to_item_info");

    public override void OnEnter(Args? args)
    {
        base.OnEnter(args);
        if (args is not BackStateLayerArgs || dropPool.Chest.Value is not { } first) return;

        // A new trail begins. The last one was not walked back if its place was left over this window.
        while (!dropPool.InfoStackIsEmpty) dropPool.ResetPool();
        dropPool.ShowDropPool(first);
    }

    public override ITransition<IState>? Event(EventArgs args) =>
        args.Is(ToItemInfo) ? Open<ItemDropInfoWindowState>(LayerArgs.Top) : base.Event(args);

    protected override ITransition<IState>? GetBackTransition()
    {
        dropPool.ShowPreviousDropPool();
        dropPool.ResetPool();

        // Whichever item window comes next is this chest's, and the model may have shown its contents since.
        itemInfo.SetItemForDisplay(dropPool.Chest.Value);
        return dropPool.InfoStackIsEmpty ? base.GetBackTransition() : new Transition<ItemDropInfoWindowState>();
    }
}

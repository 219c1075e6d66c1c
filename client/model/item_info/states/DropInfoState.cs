using Brassfold.Cinderlot.Model.Drop;
using Brassfold.Cinderlot.Model.ItemInfo;

namespace Brassfold.Cinderlot.Model.Fsm.ItemInfo;

public interface IDropInfoState : INestedState;

/// <summary>Shows the possible drops of a chest. The back button returns through all chests that the player has looked into.</summary>
public sealed class DropInfoState(IDropPoolModel dropPool, IItemInfoModel itemInfo) : PopupState, IDropInfoState
{
    public static EventArgs ToItemInfo { get; } = new("to_item_info");

    public override void OnEnter(Args? args)
    {
        base.OnEnter(args);
        if (args is not BackStateLayerArgs || dropPool.Chest.Value is not { } first) return;

        // Starts a new history that contains only this chest. The old one may still contain others if the window was not closed with the
        // back button last time.
        while (!dropPool.InfoStackIsEmpty) dropPool.ResetPool();
        dropPool.ShowDropPool(first);
    }

    public override ITransition<IState>? Event(EventArgs args) =>
        args.Is(ToItemInfo) ? Open<ItemDropInfoWindowState>(LayerArgs.Top) : base.Event(args);

    protected override ITransition<IState>? GetBackTransition()
    {
        dropPool.ShowPreviousDropPool();
        dropPool.ResetPool();

        // The next item window must show this chest. The model may still contain one of the chest's drops.
        itemInfo.SetItemForDisplay(dropPool.Chest.Value);
        return dropPool.InfoStackIsEmpty ? base.GetBackTransition() : new Transition<ItemDropInfoWindowState>();
    }
}

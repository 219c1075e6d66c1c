using Brassfold.Cinderlot.Model.ItemInfo;

namespace Brassfold.Cinderlot.Model.Fsm.ItemInfo;

public interface IItemInfoState : INestedState;

/// <summary>The window of an item that the player can only look at.</summary>
public sealed class ItemInfoState : PopupState, IItemInfoState
{
    public static EventArgs ToDropInfo => BaseItemInfoModel.ToDropInfo;

    public override ITransition<IState>? Event(EventArgs args) =>
        args.Is(ToDropInfo) ? Open<DropInfoState>(LayerArgs.Top) : base.Event(args);
}

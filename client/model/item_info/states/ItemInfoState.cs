using Brassfold.Cinderlot.Model.ItemInfo;

namespace Brassfold.Cinderlot.Model.Fsm.ItemInfo;

public interface IItemInfoState : INestedState;

/// <summary>Shows information about an item. The player cannot do anything with the item there.</summary>
public sealed class ItemInfoState : PopupState, IItemInfoState
{
    public static EventArgs ToDropInfo => BaseItemInfoModel.ToDropInfo;

    public override ITransition<IState>? Event(EventArgs args) =>
        args.Is(ToDropInfo) ? Open<DropInfoState>(LayerArgs.Top) : base.Event(args);
}

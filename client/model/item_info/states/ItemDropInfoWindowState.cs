namespace Brassfold.Cinderlot.Model.Fsm.ItemInfo;

public interface IItemDropnfoWindowState : INestedState;

/// <summary>Shows information about a possible drop of a chest.</summary>
public sealed class ItemDropInfoWindowState : ClosableState, IItemDropnfoWindowState
{
    public override ITransition<IState>? Event(EventArgs args) =>
        args.Is(ItemInfoState.ToDropInfo) ? new Transition<DropInfoState, LayerArgs>(new(LayerArgs.Top)) : base.Event(args);

    protected override ITransition<IState> GetBackTransition() => new Transition<DropInfoState>();
}

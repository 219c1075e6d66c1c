using Brassfold.Cinderlot.Model.Fsm.ItemInfo;

namespace Brassfold.Cinderlot.Model.Fsm.Shop;

public interface ISpecialOfferContentDetailsState : INestedState;

public interface ISpecialOfferItemContentDetailsState : ISpecialOfferContentDetailsState;

public interface ISpecialOfferEquipmentItemContentDetailsState : ISpecialOfferContentDetailsState;

public interface ISpecialOfferCharacterContentDetailsState : ISpecialOfferContentDetailsState;

/// <summary>Shows one content of the special offer that lies beneath.</summary>
public abstract class SpecialOfferContentDetailsState(StarterPack2State offer) : ClosableState, ISpecialOfferContentDetailsState
{
    public override Type GetPendingStateType() => offer.GetPendingStateType();

    protected override ITransition<IState> GetBackTransition() => new Transition<StarterPack2State>();
}

/// <summary>An item; a chest also tells what it can hold.</summary>
public sealed class SpecialOfferItemContentDetailsState(StarterPack2State offer)
    : SpecialOfferContentDetailsState(offer), ISpecialOfferItemContentDetailsState
{
    public override ITransition<IState>? Event(EventArgs args) =>
        args.Is(ItemInfoState.ToDropInfo) ? Open<DropInfoState>(LayerArgs.Top) : base.Event(args);
}

/// <summary>A piece of equipment.</summary>
public sealed class SpecialOfferEquipmentItemContentDetailsState(StarterPack2State offer)
    : SpecialOfferContentDetailsState(offer), ISpecialOfferEquipmentItemContentDetailsState;

/// <summary>A hero.</summary>
public sealed class SpecialOfferCharacterContentDetailsState(StarterPack2State offer)
    : SpecialOfferContentDetailsState(offer), ISpecialOfferCharacterContentDetailsState;

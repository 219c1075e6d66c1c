using Brassfold.Cinderlot.Model.Fsm.ItemInfo;

namespace Brassfold.Cinderlot.Model.Fsm.Shop;

public interface ISpecialOfferContentDetailsState : INestedState;

public interface ISpecialOfferItemContentDetailsState : ISpecialOfferContentDetailsState;

public interface ISpecialOfferEquipmentItemContentDetailsState : ISpecialOfferContentDetailsState;

public interface ISpecialOfferCharacterContentDetailsState : ISpecialOfferContentDetailsState;

/// <summary>Shows details about one of the contents of a special offer, above the window of the offer.</summary>
public abstract class SpecialOfferContentDetailsState(StarterPack2State offer) : ClosableState, ISpecialOfferContentDetailsState
{
    public override Type GetPendingStateType() => offer.GetPendingStateType();

    protected override ITransition<IState> GetBackTransition() => new Transition<StarterPack2State>();
}

/// <summary>Shows an item of a special offer. If it is a chest, the player can also see its possible drops.</summary>
public sealed class SpecialOfferItemContentDetailsState(StarterPack2State offer)
    : SpecialOfferContentDetailsState(offer), ISpecialOfferItemContentDetailsState
{
    public override ITransition<IState>? Event(EventArgs args) =>
        args.Is(ItemInfoState.ToDropInfo) ? Open<DropInfoState>(LayerArgs.Top) : base.Event(args);
}

/// <summary>Shows a piece of equipment that is part of a special offer.</summary>
public sealed class SpecialOfferEquipmentItemContentDetailsState(StarterPack2State offer)
    : SpecialOfferContentDetailsState(offer), ISpecialOfferEquipmentItemContentDetailsState;

/// <summary>Shows a hero who is part of a special offer.</summary>
public sealed class SpecialOfferCharacterContentDetailsState(StarterPack2State offer)
    : SpecialOfferContentDetailsState(offer), ISpecialOfferCharacterContentDetailsState;

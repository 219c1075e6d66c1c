namespace Brassfold.Cinderlot.Model.Fsm.Hospital;

public interface IHospitalConfirmationAdsState : INestedState;

/// <summary>Offers to heal a hero in exchange for a video or gems.</summary>
public sealed class HospitalConfirmationAdsState : ClosableState, IHospitalConfirmationAdsState
{
    public override ITransition<IState>? Event(EventArgs args) =>
        args.Is(HospitalEntryState.ToShop) ? HospitalEntryState.OfferShop : base.Event(args);

    protected override ITransition<IState> GetBackTransition() => new Transition<HospitalEntryState>();
}

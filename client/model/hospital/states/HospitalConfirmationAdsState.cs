namespace Brassfold.Cinderlot.Model.Fsm.Hospital;

public interface IHospitalConfirmationAdsState : INestedState;

/// <summary>Offers to heal a hero for a video or for gems.</summary>
public sealed class HospitalConfirmationAdsState : ClosableState, IHospitalConfirmationAdsState
{
    public override ITransition<IState>? Event(EventArgs args) =>
        args.Is(HospitalEntryState.ToShop) ? HospitalEntryState.OfferShop : base.Event(args);

    protected override ITransition<IState> GetBackTransition() => new Transition<HospitalEntryState>();
}

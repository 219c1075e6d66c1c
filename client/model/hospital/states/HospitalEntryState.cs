using Brassfold.Cinderlot.Model.Fsm.Reward;

namespace Brassfold.Cinderlot.Model.Fsm.Hospital;

public interface IHospitalEntryState : IEntryState, ITutorialState, IRewardAccessibleState;

/// <summary>The main screen of the hospital, with its list of heroes.</summary>
public sealed class HospitalEntryState : EntryState, IHospitalEntryState
{
    public static EventArgs ConfirmHealForHard { get; } = new("hospital_confirm_heal_for_hard");
    public static EventArgs ConfirmHealAll { get; } = new("hospital_confirm_heal_all");
    public static EventArgs ConfirmHealForAds { get; } = new("hospital_confirm_heal_for_ads");
    public static EventArgs ToShop { get; } = new("hospitalentrystate_to_shop");

    /// <summary>The transition to <see cref="GoToShopState"/>, for a player who has too few gems to heal one or all heroes.</summary>
    internal static ITransition<IState> OfferShop => GoToShopState.OfferFrom(typeof(HospitalEntryState));

    public override ITransition<IState>? Event(EventArgs args)
    {
        if (args.Is(NestedState.ToRewards)) return Open<RewardState>();
        if (args.Is(ConfirmHealForHard)) return Open<ConfirmHealForHardDialogState>();
        if (args.Is(ConfirmHealForAds)) return Open<HospitalConfirmationAdsState>();
        if (args.Is(ConfirmHealAll)) return Open<ConfirmHealAllDialogState>();
        return args.Is(ToShop) ? OfferShop : base.Event(args);
    }
}

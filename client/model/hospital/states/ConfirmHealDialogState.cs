using Brassfold.Cinderlot.Model.Hospital;

namespace Brassfold.Cinderlot.Model.Fsm.Hospital;

/// <summary>Asks whether to pay for an early healing. The hospital model writes the question and keeps its price current.</summary>
public abstract class ConfirmHealDialogState(IMessageWithPriceInfo messageInfo) : DialogueWithPriceState(messageInfo), IDialogueWithShopExit
{
    public EventArgs ToShopEvent => HospitalEntryState.ToShop;

    protected override ITransition<IState> CloseTransition => new Transition<HospitalEntryState>();
    protected override string AcceptTextKey => "hospital_heal_merc";

    public override ITransition<IState>? Event(EventArgs args) =>
        args.Is(HospitalEntryState.ToShop) ? HospitalEntryState.OfferShop : base.Event(args);
}

/// <summary>The question for one hero.</summary>
public sealed class ConfirmHealForHardDialogState(IMessageWithPriceInfo messageInfo, IHospitalModel hospital)
    : ConfirmHealDialogState(messageInfo)
{
    protected override void OnAccept() => hospital.HealHeroForHardComfirm();
}

/// <summary>The question for all heroes.</summary>
public sealed class ConfirmHealAllDialogState(IMessageWithPriceInfo messageInfo, IHospitalModel hospital)
    : ConfirmHealDialogState(messageInfo)
{
    protected override void OnAccept() => hospital.HealAllComfirm();
}

using Brassfold.Cinderlot.Model.Hospital;

namespace Brassfold.Cinderlot.Model.Fsm.Hospital;

/// <summary>
/// Asks for confirmation before the player pays for an early healing. The hospital model sets the text and updates the price.
/// </summary>
public abstract class ConfirmHealDialogState(IMessageWithPriceInfo messageInfo) : DialogueWithPriceState(messageInfo)
{
    protected override ITransition<IState> CloseTransition => new Transition<HospitalEntryState>();
    protected override string AcceptTextKey => "hospital_heal_merc";

    public override ITransition<IState>? Event(EventArgs args) =>
        args.Is(HospitalEntryState.ToShop) ? HospitalEntryState.OfferShop : base.Event(args);
}

/// <summary>Asks for confirmation before the player pays for healing one hero.</summary>
public sealed class ConfirmHealForHardDialogState(IMessageWithPriceInfo messageInfo, IHospitalModel hospital)
    : ConfirmHealDialogState(messageInfo)
{
    protected override void OnAccept() => hospital.HealHeroForHardComfirm();
}

/// <summary>Asks for confirmation before the player pays for healing all heroes.</summary>
public sealed class ConfirmHealAllDialogState(IMessageWithPriceInfo messageInfo, IHospitalModel hospital)
    : ConfirmHealDialogState(messageInfo)
{
    protected override void OnAccept() => hospital.HealAllComfirm();
}

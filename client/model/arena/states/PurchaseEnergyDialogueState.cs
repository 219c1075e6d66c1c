using System.Globalization;

namespace Brassfold.Cinderlot.Model.Fsm.Arena;

/// <summary>Asks for confirmation before the player buys arena energy. The price is set before this window opens.</summary>
public sealed class PurchaseEnergyDialogueState(IPvPEnergyRegenModel energy, IMessageWithPriceInfo messageInfo)
    : DialogueWithPriceDowntownState(messageInfo)
{
    protected override ITransition<IState> CloseTransition => new Transition<ArenaEntryState>();

    public override void OnEnter(Args? args)
    {
        base.OnEnter(args);
        MessageInfo.SetArgsForText(energy.Capacity.Value.ToString(CultureInfo.InvariantCulture));
        MessageInfo.Show("general_label_confirmation", "arena_purchase_interest");
    }

    protected override void OnAccept() => energy.PurchasePvPEnergy();
}

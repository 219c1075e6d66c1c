using Brassfold.Cinderlot.Model.Expedition;
using Brassfold.Cinderlot.Model.Fsm.Downtown;

namespace Brassfold.Cinderlot.Model.Fsm.Expedition;

public interface IExpeditionReturnState : INestedState;

/// <summary>Shows the loot of a car that has returned. The window opens in the garage or in town.</summary>
public sealed class ExpeditionReturnState : PopupState, IExpeditionReturnState
{
    public static EventArgs DumpLoot { get; } = new("expeditionreturn_dumploot");
    public static EventArgs UnloadWithExpandDialogue { get; } = new("expeditionreturn_unloadwithexpanddialogue");
    public static EventArgs DoubleRewardAdConfirmation { get; } = new("expeditionreturn_doublereward_ad_confirm");

    public override ITransition<IState>? Event(EventArgs args)
    {
        if (args.Is(DumpLoot)) return Open<LootDumpConfirmationState>();
        if (args.Is(UnloadWithExpandDialogue)) return Open<UnloadWithExpandInventoryDialogueState>(GetBackTransition()!.ToState, Layer + 1);
        return args.Is(DoubleRewardAdConfirmation) ? Open<DoubleRewardAdConfirmationDialogueState>() : base.Event(args);
    }
}

/// <summary>Asks for confirmation before the player throws away the items in the trunk.</summary>
public sealed class LootDumpConfirmationState(IMessageInfo messageInfo, IGarageModel garage)
    : QuestionState<ExpeditionReturnState, ExpeditionReturnState>(
        messageInfo, "general_confirmation", "expedition_return_dump_confirmation", "expedition_return_dump_button_confirm",
        "dismiss_button_decline")
{
    protected override bool IsFinal => true;

    protected override void OnAccept() => garage.DumpLoot();
}

/// <summary>Asks whether to watch a video that doubles the coins and the experience.</summary>
public sealed class DoubleRewardAdConfirmationDialogueState(IMessageInfo messageInfo, IGarageModel garage)
    : QuestionState<ExpeditionReturnState, ExpeditionReturnState>(
        messageInfo, "general_label_confirmation", "expedition_return_doublerew_confirmation", "buyout_yes", "general_no")
{
    protected override void OnAccept() => garage.DoubleReward(garage.ReturnPopupCarIndex);
}

/// <summary>
/// Informs the player that the warehouse has no room for the loot, which therefore stays in the car. The game never opens this window.
/// </summary>
public sealed class NoSpaceForUnloadMessageState(IMessageInfo messageInfo) : NoticeState<DowntownEntryState>(
    messageInfo, "expedition_return_comeback_popup_label_main", "expedition_return_comeback_popup_message")
{
    protected override string AcceptTextKey => "general_button_ok";
}

using Brassfold.Cinderlot.Model.Shop;

namespace Brassfold.Cinderlot.Model.Fsm.Downtown;

/// <summary>Asks whether to watch a video for hard currency.</summary>
public sealed class CurrencyAdConfirmationDialogueState(IMessageInfo messageInfo, IShopModel shop)
    : QuestionState<DowntownEntryState, DowntownEntryState>(
        messageInfo, "general_label_confirmation", "hard_currency_ad_watch_confirm", "buyout_yes", "general_no")
{
    protected override void OnAccept() => shop.ShowHardCurrencyAd();
}

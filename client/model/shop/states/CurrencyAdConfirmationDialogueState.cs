using Brassfold.Cinderlot.Model.Shop;

namespace Brassfold.Cinderlot.Model.Fsm.Downtown;

/// <summary>Asks for confirmation before the player watches a video for gems.</summary>
public sealed class CurrencyAdConfirmationDialogueState(IMessageInfo messageInfo, IShopModel shop)
    : QuestionState<DowntownEntryState, DowntownEntryState>(
        messageInfo, "general_label_confirmation", "hard_currency_ad_watch_confirm", "buyout_yes", "general_no")
{
    protected override void OnAccept() => shop.ShowHardCurrencyAd();
}

using Brassfold.Cinderlot.Model.Shop;

namespace Brassfold.Cinderlot.Model.Fsm.Shop;

/// <summary>Asks whether to watch a video for new offers.</summary>
public sealed class ConfirmationAds(IMessageInfo messageInfo, IShopModel shop) : BaseConfirmationAds(messageInfo, shop)
{
    protected override string MessageKey => "shop_ad_confirm";
}

/// <summary>Asks whether to open the page that helps with payments.</summary>
public sealed class ConfirmationBrowser(IMessageInfo messageInfo, IShopModel shop)
    : QuestionState<ShopEntryState, ShopEntryState>(
        messageInfo, "general_confirmation_label", "shop_paymentproblem_text", "general_proceed", "general_back")
{
    protected override void OnAccept() => shop.BrowserConfirm();
}

/// <summary>Asks a player who is short of hard currency whether he wants to see the packs.</summary>
public sealed class BuyHardState(IMessageInfo messageInfo, IShopModel shop)
    : QuestionState<ShopEntryState, ShopEntryState>(
        messageInfo, "general_label_confirmation", "open_shop_message", "ok", "close")
{
    protected override void OnAccept() => shop.SetTab(ShopTab.Market);
}

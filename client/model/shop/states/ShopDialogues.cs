using Brassfold.Cinderlot.Model.Shop;

namespace Brassfold.Cinderlot.Model.Fsm.Shop;

/// <summary>Asks for confirmation before the player watches a video for new offers.</summary>
public sealed class ConfirmationAds(IMessageInfo messageInfo, IShopModel shop) : BaseConfirmationAds(messageInfo, shop)
{
    protected override string MessageKey => "shop_ad_confirm";
}

/// <summary>Asks for confirmation before the game opens the web page with other payment methods.</summary>
public sealed class ConfirmationBrowser(IMessageInfo messageInfo, IShopModel shop)
    : QuestionState<ShopEntryState, ShopEntryState>(
        messageInfo, "general_confirmation_label", "shop_paymentproblem_text", "general_proceed", "general_back")
{
    protected override void OnAccept() => shop.BrowserConfirm();
}

/// <summary>Asks a player with too few gems whether he wants to see the packs of gems.</summary>
public sealed class BuyHardState(IMessageInfo messageInfo, IShopModel shop)
    : QuestionState<ShopEntryState, ShopEntryState>(
        messageInfo, "general_label_confirmation", "open_shop_message", "ok", "close")
{
    protected override void OnAccept() => shop.SetTab(ShopTab.Market);
}

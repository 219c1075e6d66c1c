using Brassfold.Cinderlot.Model.Fsm.Hospital;
using Brassfold.Cinderlot.Model.Price;
using Brassfold.Cinderlot.Model.Shop;

namespace Brassfold.Cinderlot.Model.Fsm;

public interface IReadOnlyMessageWithPriceInfo : IReadOnlyMessageInfo
{
    IReadOnlyModelItem<IPrice?> Price { get; }
    CurrencyEnum CurrencyType { get; }
}

public interface IMessageWithPriceModel : IReadOnlyMessageWithPriceInfo
{
    Action? OnClick { get; set; }
    Action? OnNotEnoughResources { get; set; }

    void Accept();
    void Decline();
}

/// <summary>
/// Handles the buttons of the dialogue with a price. If the player cannot pay, leads him to the shop or offers a pack of gems, if possible.
/// </summary>
public sealed class MessageWithPriceModel(
    IMessageWithPriceInfo info, IWallet wallet, INestedStateMachine windows, IShopModel shopModel)
    : MessageInfoReader(info), IMessageWithPriceModel
{
    private readonly IMessageWithPriceInfo info = info;

    public IReadOnlyModelItem<IPrice?> Price => info.Price;

    public CurrencyEnum CurrencyType => info.CurrencyType;

    public Action? OnClick
    {
        get => info.OnClick;
        set => info.OnClick = value;
    }

    public Action? OnNotEnoughResources
    {
        get => info.OnNotEnoughResources;
        set => info.OnNotEnoughResources = value;
    }

    public void Accept()
    {
        if (Price.Value is not { } price || wallet.CanPay(price))
        {
            windows.Event(DialogueWithPriceState.Accept);
        }
        else if (!TryTopUp(price))
        {
            OnNotEnoughResources?.Invoke();
            Decline();
        }
    }

    public void Decline() => windows.Event(DialogueWithPriceState.Decline);

    private bool TryTopUp(IPrice price)
    {
        if (!price.PriceUnits.All(unit => unit is ICurrencyPriceUnit)) return false;

        info.CurrencyType = ((ICurrencyPriceUnit)price.PriceUnits.First()).CurrencyType;
        switch (windows.CurrentState)
        {
            case IDialogueWithPriceDowntownState:
                windows.Event(DialogueWithPriceDowntownState.ToShop);
                return true;
            case IDialogueWithPriceMapState when CurrencyType == CurrencyEnum.Hard && shopModel.HasStore:
                return TryBuyPack(price);
            case ConfirmHealDialogState:
                windows.Event(HospitalEntryState.ToShop);
                return true;
            default:
                return false;
        }
    }

    /// <summary>
    /// Starts the purchase of the smallest pack of gems that covers the missing amount, because the player cannot reach the shop from the
    /// map. Returns false if no pack is large enough.
    /// </summary>
    private bool TryBuyPack(IPrice price)
    {
        int shortfall = price.PriceUnits.Cast<ICurrencyPriceUnit>().Sum(unit => unit.Amount)
            - wallet.GetAvailableResourcesCount(price.PriceUnits[0]);
        IHardOffer? smallest = (
            from pack in shopModel.HardOffers
            from content in pack.OfferContent.OfType<IHardOfferContent>()
            where content.Amount >= shortfall
            orderby content.Amount
            select pack).FirstOrDefault();

        if (smallest is not null) shopModel.Purchase(smallest.Id, 1);
        return smallest is not null;
    }
}

using Brassfold.Cinderlot.Model.Fsm.Shop;
using Brassfold.Cinderlot.Model.Manor;
using Brassfold.Cinderlot.Model.Price;
using Brassfold.Cinderlot.Model.Shop;
using Brassfold.Cinderlot.Model.Workshop;
using Brassfold.Cinderlot.ViewModel.ItemInfo;
using Brassfold.Cinderlot.ViewModel.Items;
using Brassfold.Cinderlot.ViewModel.Stats;
using Brassfold.Cinderlot.ViewModel.ToastNotifications;

namespace Brassfold.Cinderlot.ViewModel.Shop;

public interface IItemProductInfoWindowViewModel : IInteractableViewModel
{
    IReadOnlyModelItem<ICommonOfferViewModel?> Offer { get; }
    IReadOnlyModelItem<int> Quantity { get; }
    IReadOnlyModelItem<int> QuantityMin { get; }
    IReadOnlyModelItem<int> QuantityMax { get; }

    /// <summary>The price of the selected quantity.</summary>
    IPriceItemViewModel Price { get; }

    IReadOnlyModelItem<bool> IsQuantityStepperActive { get; }
    IReadOnlyModelItem<bool> IsQuantityStepperIncrementButtonInteractive { get; }
    IReadOnlyModelItem<bool> IsQuantityStepperDecrementButtonInteractive { get; }
    IReadOnlyModelItem<bool> IsBuyButtonInteractive { get; }
    void IncrementQuantity();
    void DecrementQuantity();
    void Buy();
    void Close();
}

/// <summary>
/// View-model of the window in which the player buys a quantity of an offer. If the player cannot buy it, a message shows the reason.
/// </summary>
public sealed class ItemProductInfoWindowViewModel : NestedStateMachineViewModel<IItemProductInfoState>, IItemProductInfoWindowViewModel
{
    private readonly INestedStateMachine windows;
    private readonly IOfferInfoPopupModel popup;
    private readonly IToastNotificationsViewModelInternal toasts;
    private readonly IManorModel manor;
    private readonly IWorkshopModel workshop;
    private readonly ILocalization localization;
    private readonly StatRolls rolls;
    private readonly PriceItemViewModel price;
    private readonly OwnedItem<CommonOfferViewModel> offer = new();
    private readonly ModelItem<int> quantity = new(0);
    private readonly ModelItem<bool> hasStepper = new(false);
    private readonly ModelItem<bool> canIncrement = new(false);
    private readonly ModelItem<bool> canDecrement = new(false);

    public ItemProductInfoWindowViewModel(
        INestedStateMachine windows,
        IOfferInfoPopupModel popup,
        IToastNotificationsViewModelInternal toasts,
        IManorModel manor,
        IWorkshopModel workshop,
        ILocalization localization,
        StatRolls rolls,
        IPriceItemViewModelFactory prices) : base(windows)
    {
        this.windows = windows;
        this.popup = popup;
        this.toasts = toasts;
        this.manor = manor;
        this.workshop = workshop;
        this.localization = localization;
        this.rolls = rolls;
        price = Own(prices.GetPriceItemViewModel());
        Own(offer);
    }

    public IReadOnlyModelItem<ICommonOfferViewModel?> Offer => offer;

    public IReadOnlyModelItem<int> Quantity => quantity;

    public IReadOnlyModelItem<int> QuantityMin => popup.QuantityMin;

    public IReadOnlyModelItem<int> QuantityMax => popup.QuantityMax;

    public IPriceItemViewModel Price => price;

    public IReadOnlyModelItem<bool> IsQuantityStepperActive => hasStepper;

    public IReadOnlyModelItem<bool> IsQuantityStepperIncrementButtonInteractive => canIncrement;

    public IReadOnlyModelItem<bool> IsQuantityStepperDecrementButtonInteractive => canDecrement;

    public IReadOnlyModelItem<bool> IsBuyButtonInteractive => popup.CanPurchase;

    public void IncrementQuantity()
    {
        if (IsInteractive.Value && canIncrement) Choose(quantity + 1);
    }

    public void DecrementQuantity()
    {
        if (IsInteractive.Value && canDecrement) Choose(quantity - 1);
    }

    public void Buy()
    {
        if (!IsInteractive.Value || !IsBuyButtonInteractive.Value) return;

        if (!IsLeagueReached())
        {
            toasts.AddNotStackableToast("arena_shop_text_need_rank", this);
        }
        else if (IsKnownDesign())
        {
            toasts.AddNotStackableToast("shop_buy_text_known_design", this);
        }
        else if (!price.CanPayPrice.Value)
        {
            ExplainPrice();
        }
        else if (FindFullStorage() is { } full)
        {
            toasts.AddNotStackableToast("shop_buy_text_full_storage", this, localization.GetText(full.ResourceType.GetLocalizationKey()));
        }
        else
        {
            popup.Buy(quantity);
            Close();
        }
    }

    public void Close()
    {
        if (IsInteractive.Value) popup.Close();
    }

    protected override void Enter()
    {
        if (popup.Offer.Value is { } shown) ShowOffer(shown);
        Choose(QuantityMin.Value);
    }

    private void ShowOffer(ICommonOffer shown)
    {
        var current = new CommonOfferViewModel(shown, popup.CanPurchase);
        foreach (IOfferContentViewModel content in current.OfferContent) UpdateStats(content);
        offer.Set(current);
        hasStepper.Set(shown.IsRepurchasable);
    }

    /// <summary>
    /// Calculates the stats of equipment that is crafted from an offered recipe. The ranges in the offer are outdated if the workshop or the
    /// blacksmith has reached a new level since the offer arrived.
    /// </summary>
    private void UpdateStats(IOfferContentViewModel content)
    {
        switch (content)
        {
            case DrawingOfferContentViewModel { ProductModel: IEquipmentProduct product } design:
                design.StatIntervals = RangesOf(product);
                break;
            case BlueprintItemOfferContentViewModel { Item: IBlueprintItemViewModel { Product: IEquipmentProduct product } } blueprint:
                blueprint.StatIntervals = RangesOf(product);
                break;
        }

        IReadOnlyList<IStatIntervalBaseViewModel> RangesOf(IEquipmentProduct product) =>
            StatViewModelFactory.Create([.. rolls.RangesOfDesign(product.ItemKey)]);
    }

    private void Choose(int amount)
    {
        quantity.Set(amount);
        canDecrement.Set(amount > QuantityMin.Value);
        canIncrement.Set(amount < QuantityMax.Value);
        price.SetPrice(popup.GetPrice(amount));
    }

    private void ExplainPrice()
    {
        switch (price.Price.Value?.PriceUnits[0])
        {
            case ICurrencyPriceUnit { CurrencyType: CurrencyEnum.Hard }:
                windows.Event(ItemProductInfoState.BuyHardPopup);
                break;
            case ICurrencyPriceUnit { CurrencyType: CurrencyEnum.Soft }:
                toasts.AddNotStackableToast("general_text_no_soft", this);
                break;
            case ICurrencyPriceUnit { CurrencyType: CurrencyEnum.VictoryToken }:
                toasts.AddNotStackableToast("general_text_no_victorytoken", this);
                break;
            case not ICurrencyPriceUnit:
                toasts.AddNotStackableToast("general_text_no_item", this);
                break;
        }
    }

    /// <summary>
    /// Returns whether the player has reached the required league. Checked again before the purchase, because the end of a season can lower
    /// the league.
    /// </summary>
    private bool IsLeagueReached() => popup.Offer.Value!.Requirements.All(requirement => requirement.Match.Value);

    /// <summary>
    /// Returns whether the player already has the design in this offer. He may have got it since the shop was filled, and would pay for
    /// nothing.
    /// </summary>
    private bool IsKnownDesign() => popup.Offer.Value!.OfferContent.OfType<IDrawingOfferContent>().Any(content =>
        workshop.Receipts.OfType<IDrawing>().Any(known => known.Key == content.Drawing.Key && known.Unlocked.Value));

    /// <summary>
    /// Returns the building that stores the offered resource if its storage is full, otherwise null. A purchase may exceed the capacity if
    /// the storage was not full before.
    /// </summary>
    private IManorItemInfoModel? FindFullStorage() => (
        from content in offer.Value!.OfferContent.OfType<IResourceOfferContentViewModel>()
        join building in manor.ResourcesInfoObjects on content.ResourceType equals building.ResourceType
        where manor.Resources[content.ResourceType].Value >= building.ProductionCapacity.Value
        select building).FirstOrDefault();
}

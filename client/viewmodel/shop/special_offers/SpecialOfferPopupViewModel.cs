/*
 * Drives the window that shows one special offer at a time. ShowOffer runs when the popup model's
 * SpecialOffer changes and copies the offer into this object's own model items, which the view
 * binds to. What depends on the shown offer lives in offerBindings and is replaced with it. Buy,
 * Close and Switch go to the popup model, while a click on a cell goes to ShowDetails, which fills
 * one of three details windows and then sends the event that opens it.
 */
using Brassfold.Cinderlot.Model.Fsm.Shop;
using Brassfold.Cinderlot.Model.Shop;

namespace Brassfold.Cinderlot.ViewModel.Shop;

/// <summary>The tabs of a group of offers. <paramref name="Inactive"/> contains the tabs whose offers are not available.</summary>
public sealed record SpecialOfferGroupInfo(int Selected, int Active, IReadOnlyList<int> Inactive, int Count, OfferGroupType Type);

public interface ISpecialOfferPopupViewModel : IInteractableViewModel
{
    IReadOnlyModelItem<string?> SpecialOfferKey { get; }
    IReadOnlyModelItem<string?> LargeArtKey { get; }
    IReadOnlyModelItem<IClientSessionTimerViewModel?> EndTimer { get; }
    IReadOnlyModelItem<ITextPriceViewModel?> Price { get; }
    IReadOnlyModelItem<IReadOnlyList<IOfferContentViewModel>> Content { get; }

    /// <summary>The group of the offer, or null if it does not belong to a group of several offers.</summary>
    IReadOnlyModelItem<SpecialOfferGroupInfo?> Group { get; }

    IReadOnlyModelItem<bool> IsPurchaseInProgress { get; }
    IButtonViewModel BuyButtonViewModel { get; }
    void Buy();
    void Close();
    void Switch(int index);
}

/// <summary>
/// View-model of the window with a special offer. When the offer is removed, its texts stay visible until the window has faded out.
/// </summary>
public sealed class SpecialOfferPopupViewModel : NestedStateMachineViewModel<IStarterPack2State>, ISpecialOfferPopupViewModel
{
    private readonly INestedStateMachine windows;
    private readonly ISpecialOfferPopupModel popup;
    private readonly IShopModel shop;
    private readonly ISpecialOfferContentDetailsPopupViewModelInternal<IItemOfferContentViewModel> itemDetails;
    private readonly ISpecialOfferContentDetailsPopupViewModelInternal<IEquipmentItemOfferContentViewModel> equipmentDetails;
    private readonly ISpecialOfferContentDetailsPopupViewModelInternal<ICharacterOfferContentViewModel> characterDetails;
    private readonly ModelItem<string?> specialOfferKey = new(null);
    private readonly ModelItem<string?> largeArtKey = new(null);
    private readonly ModelItem<IClientSessionTimerViewModel?> endTimer = new(null);
    private readonly ModelItem<ITextPriceViewModel?> price = new(null);
    private readonly ModelItem<IReadOnlyList<IOfferContentViewModel>> content = new([]);
    private readonly ModelItem<SpecialOfferGroupInfo?> group = new(null);
    private readonly ModelItem<bool> isPurchaseInProgress = new(false);
    private readonly ModelItem<bool> noOffer = new(true);
    private readonly ButtonViewModel buyButton = new();
    /// <summary>
    /// Holds the view-model of the shown offer and the bindings to its timer and purchase flag.
    /// ShowOffer empties and refills it.
    /// </summary>
    private readonly BindingGroup offerBindings = new();

    public SpecialOfferPopupViewModel(
        INestedStateMachine windows,
        ISpecialOfferPopupModel popup,
        IShopModel shop,
        ISpecialOfferContentDetailsPopupViewModelInternal<IItemOfferContentViewModel> itemDetails,
        ISpecialOfferContentDetailsPopupViewModelInternal<IEquipmentItemOfferContentViewModel> equipmentDetails,
        ISpecialOfferContentDetailsPopupViewModelInternal<ICharacterOfferContentViewModel> characterDetails) : base(windows)
    {
        this.windows = windows;
        this.popup = popup;
        this.shop = shop;
        this.itemDetails = itemDetails;
        this.equipmentDetails = equipmentDetails;
        this.characterDetails = characterDetails;
        // The flags go in inverted: a running purchase or a missing offer blocks the button.
        buyButton.BindBoolInversed(isPurchaseInProgress, noOffer);
        OnUnbind(buyButton.Unbind);
        Own(offerBindings);
        Bind(popup.SpecialOffer, ShowOffer);
        // Losing another offer can change the active and inactive tabs, so the group is computed
        // again. If the shown offer itself is gone, this is left to ShowOffer.
        BindToRemoveItem(shop.SpecialOffers, gone =>
        {
            if (popup.SpecialOffer.Value is { } shown && shown != gone) group.Set(DescribeGroup(shown));
        });
    }

    public IReadOnlyModelItem<string?> SpecialOfferKey => specialOfferKey;

    public IReadOnlyModelItem<string?> LargeArtKey => largeArtKey;

    public IReadOnlyModelItem<IClientSessionTimerViewModel?> EndTimer => endTimer;

    public IReadOnlyModelItem<ITextPriceViewModel?> Price => price;

    public IReadOnlyModelItem<IReadOnlyList<IOfferContentViewModel>> Content => content;

    public IReadOnlyModelItem<SpecialOfferGroupInfo?> Group => group;

    public IReadOnlyModelItem<bool> IsPurchaseInProgress => isPurchaseInProgress;

    public IButtonViewModel BuyButtonViewModel => buyButton;

    public void Buy()
    {
        popup.Buy();
        // Closes as soon as popup.Buy returns; the result of the purchase is not examined here.
        Close();
    }

    public void Close() => popup.Close();

    public void Switch(int index) => popup.Switch(index);

    private void ShowOffer(ISpecialOffer? offer)
    {
        // Must come first: otherwise the earlier offer's timer and purchase flag would go on
        // writing to the same fields. After the Follow calls below, it would cut the new bindings
        // too.
        offerBindings.Dispose();
        // If the new offer is null, these cells stay in content during the fade; without their
        // action a click does nothing.
        foreach (IOfferContentViewModel cell in content.Value) cell.OnClickAction = null;
        group.Set(offer is null ? null : DescribeGroup(offer));
        noOffer.Set(offer is null);
        // Price, content, timer and purchase flag also keep their last values here; the group is
        // already null and noOffer blocks the button.
        if (offer is null) return;

        SpecialOfferViewModel shown = offerBindings.Keep(new SpecialOfferViewModel(offer));
        foreach (IOfferContentViewModel cell in shown.OfferContent) cell.OnClickAction = () => ShowDetails(cell);
        specialOfferKey.Set(shown.Key);
        largeArtKey.Set(shown.LargeArtKey);
        price.Set(shown.Price);
        content.Set(shown.OfferContent);
        offerBindings.Follow(shown.EndTimer, endTimer.Set);
        offerBindings.Follow(shown.IsPurchaseInProgress, isPurchaseInProgress.Set);
    }

    /// <summary>
    /// Null if the offer has no group or is alone in it. In a group of 3 where the shown offer has
    /// index 2, index 0 is active and index 1 is inactive, the result is Selected 2, Active 0,
    /// Inactive [1], Count 3. The active offer must have a GroupInfo, or reading its index throws.
    /// </summary>
    private SpecialOfferGroupInfo? DescribeGroup(ISpecialOffer offer) => offer.GroupInfo is { Count: > 1 } place
        ? new(
            place.Index, shop.GetSpecialOfferActiveOnGroup(offer).GroupInfo!.Index, [.. shop.GetSpecialOfferGroupInactiveOffers(offer)],
            place.Count, place.Type)
        : null;

    /// <summary>
    /// Kinds without a case, such as resources, currencies and designs, ignore the click. A
    /// blueprint takes the item case, because its interface extends IItemOfferContentViewModel.
    /// </summary>
    private void ShowDetails(IOfferContentViewModel cell)
    {
        switch (cell)
        {
            case IItemOfferContentViewModel item:
                // Content first, then the event: the item window reads it on entering to list the
                // drops of a chest.
                itemDetails.SetContent(item);
                windows.Event(StarterPack2State.ShowItemContentDetails);
                break;
            case IEquipmentItemOfferContentViewModel equipment:
                equipmentDetails.SetContent(equipment);
                windows.Event(StarterPack2State.ShowEquipmentItemContentDetails);
                break;
            case ICharacterOfferContentViewModel hero:
                characterDetails.SetContent(hero);
                windows.Event(StarterPack2State.ShowCharacterContentDetails);
                break;
        }
    }
}

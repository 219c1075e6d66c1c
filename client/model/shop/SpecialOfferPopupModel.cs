using Brassfold.Cinderlot.Model.Fsm.ItemInfo;
using Brassfold.Cinderlot.Model.Fsm.Shop;

namespace Brassfold.Cinderlot.Model.Shop;

public interface ISpecialOfferPopupModel
{
    IReadOnlyModelItem<ISpecialOffer?> SpecialOffer { get; }
    void Buy();
    void Close();

    /// <summary>Shows another offer of the same group.</summary>
    void Switch(int index);
}

public interface ISpecialOfferPopupModelInternal : ISpecialOfferPopupModel
{
    /// <summary>Resets the displayed offer to null, but does not close any window.</summary>
    void SetStartData();

    void SetOffer(SpecialOffer offer);
}

/// <summary>The special offer that the player is looking at.</summary>
public sealed class SpecialOfferPopupModel(INestedStateMachine windows) : ISpecialOfferPopupModelInternal
{
    private readonly ModelItem<SpecialOffer?> specialOffer = new(null);
    private IShopModelInternal shop = null!;

    public IReadOnlyModelItem<ISpecialOffer?> SpecialOffer => specialOffer;

    [Inject]
    public void Initialize(IShopModelInternal shopModel) => shop = shopModel;

    public void SetStartData() => specialOffer.Set(null);

    public void SetOffer(SpecialOffer offer)
    {
        specialOffer.Set(offer);
        shop.Reserve(offer.Id);
    }

    public void Switch(int index)
    {
        SpecialOffer shown = specialOffer.Value ?? throw new InvalidOperationException("Switch on null offer");
        if (shown.GroupInfo is null) throw new InvalidOperationException($"Switch on offer '{shown.Key}' without group");
        SetOffer(shop.GetSpecialOfferGroupMember(shown, index));
    }

    public void Buy()
    {
        if (specialOffer.Value is { } shown) shop.Purchase(shown.Id, 1);
    }

    /// <summary>
    /// Closes the windows of the offer. Other windows stay open, because this method is also called when the offer expires.
    /// </summary>
    public void Close()
    {
        specialOffer.Set(null);
        while (windows.CurrentState is IDropInfoState or IItemDropnfoWindowState) windows.Event(ClosableState.CloseButton);
        if (windows.CurrentState is ISpecialOfferContentDetailsState) windows.Event(ClosableState.CloseButton);
        if (windows.CurrentState is IStarterPack2State) windows.Event(ClosableState.CloseButton);
    }
}

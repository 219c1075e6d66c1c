using Brassfold.Cinderlot.Model.Fsm.Tavern;
using Brassfold.Cinderlot.Model.Price;
using Brassfold.Cinderlot.Model.Tavern;
using Brassfold.Cinderlot.ViewModel.ToastNotifications;

namespace Brassfold.Cinderlot.ViewModel.Tavern;

public interface IHirePopupViewModel : IInteractableViewModel
{
    IReadOnlyModelItem<IRecruitViewModel?> Recruit { get; }

    /// <summary>Whether the player can hire the recruit in exchange for gems.</summary>
    IReadOnlyModelItem<bool> IsPurchaseForHardActive { get; }

    /// <summary>Whether the button that costs gems is active. Always true.</summary>
    /// <remarks>Part of the public API. The game itself does not use it.</remarks>
    IReadOnlyModelItem<bool> IsPurchaseForHardInteractive { get; }

    /// <summary>Whether the button that costs coins is active. Always true.</summary>
    /// <remarks>Part of the public API. The game itself does not use it.</remarks>
    IReadOnlyModelItem<bool> IsPurchaseForSoftInteractive { get; }

    IReadOnlyModelItem<bool> IsCloseInteractive { get; }

    void PurchaseForHard();
    void PurchaseForSoft();
    void Close();
}

public interface IHirePopupViewModelInternal
{
    void SetRecruit(IRecruitViewModel value);
}

/// <summary>View-model of the window in which the player hires a recruit in exchange for coins or gems.</summary>
public sealed class HirePopupViewModel(
    INestedStateMachine windows, ITavernModel tavern, IHeroesContainer heroes, IWallet wallet, IToastNotificationsViewModelInternal toasts)
    : NestedStateMachineViewModel<IPurchaseMercenaryState>(windows), IHirePopupViewModel, IHirePopupViewModelInternal
{
    private readonly ModelItem<IRecruitViewModel?> recruit = new(null);
    private readonly ModelItem<bool> isPurchaseForHardActive = new(true);
    private readonly ModelItem<bool> always = new(true);

    public IReadOnlyModelItem<IRecruitViewModel?> Recruit => recruit;
    public IReadOnlyModelItem<bool> IsPurchaseForHardActive => isPurchaseForHardActive;
    public IReadOnlyModelItem<bool> IsPurchaseForHardInteractive => always;
    public IReadOnlyModelItem<bool> IsPurchaseForSoftInteractive => always;
    public IReadOnlyModelItem<bool> IsCloseInteractive => always;

    // Use the recruit of the model, because the view-model is disposed if new recruits arrive while the window is open.
    private IRecruit Chosen => tavern.CurrentRecruit.Value ?? throw new InvalidOperationException("No recruit is selected");

    public void SetRecruit(IRecruitViewModel value)
    {
        ArgumentNullException.ThrowIfNull(value);
        recruit.Set(value);
        tavern.SetCurrentRecruit(value.Id);
        isPurchaseForHardActive.Set(Chosen.HirePriceHard.PriceUnits is [IQuantitativePriceUnit { Amount: not 0 }]);
    }

    public void PurchaseForSoft() =>
        Hire(Chosen.HirePriceSoft, explainPrice: () => toasts.AddNotStackableToast("not_enough_resources", this));

    public void PurchaseForHard() =>
        Hire(Chosen.HirePriceHard, explainPrice: () => windows.Event(PurchaseMercenaryState.GoShopPopup));

    public void Close() => windows.Event(ClosableState.CloseButton);

    private void Hire(IPrice price, Action explainPrice)
    {
        // Ignore a second click, because the first one has already requested this recruit.
        if (tavern.PurchasingRecruits.Contains(Chosen.Id)) return;

        if (!wallet.CanPay(price))
        {
            explainPrice();
        }
        else if (!heroes.EnoughSpace)
        {
            toasts.AddNotStackableToast("no_place_in_the_bar", this);
        }
        else
        {
            tavern.BuyHero(price);
            Close();
        }
    }
}

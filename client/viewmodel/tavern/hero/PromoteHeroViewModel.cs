/*
 * Offers the classes for a promotion as a list that mirrors the choices of the promotion model,
 * next to a formatted amount of soft currency. Each choice gets its own item view-model, which
 * handles the clicks on it and calls the promotion model itself. This class therefore only builds
 * the items, keeps the currency text current and forwards the request to leave.
 */
using Brassfold.Cinderlot.Model.Fsm.Tavern;
using Brassfold.Cinderlot.Model.Tavern;
using Brassfold.Cinderlot.ViewModel.Currencies;
using Brassfold.Cinderlot.ViewModel.ToastNotifications;

namespace Brassfold.Cinderlot.ViewModel.Tavern;

public interface IPromoteHeroViewModel : IInteractableViewModel
{
    /// <summary>The player's coins as formatted text.</summary>
    /// <remarks>Part of the public API. The game itself does not use it.</remarks>
    IReadOnlyModelItem<string> FormattedSothCurrencyCount { get; }

    IReadOnlyModelItemList<IHeroPromoteDataItemViewModel> PromoteHeroDataViewModels { get; }

    void Leave();
}

/// <summary>View-model of the window with all classes to which the hero can be promoted.</summary>
public sealed class PromoteHeroViewModel : NestedStateMachineViewModel<IPromoteHeroDialogState>, IPromoteHeroViewModel
{
    private readonly IPromoteHeroModel promotion;
    private readonly ModelItem<string> softCurrency = new("");

    public PromoteHeroViewModel(
        IReadOnlyNestedStateMachine windows, IPromoteHeroModel promotion, IPlayerCurrenciesViewModel currencies,
        IPriceItemViewModelFactory prices, IToastNotificationsViewModelInternal toasts, ILocalization localization)
        : base(windows)
    {
        this.promotion = promotion;
        // The text is formatted again from each new amount, so it must not be set from anywhere
        // else.
        Bind(
            currencies.Currencies[CurrencyEnum.Soft],
            amount => softCurrency.Set(Helper.GetFormattedCurrencyText(CurrencyEnum.Soft, amount)));
        // Each item receives this window, so that it can ask whether the window still takes input
        // before it promotes. The items share one promotion model and one toast list, but each has
        // its own choice and price.
        PromoteHeroDataViewModels = Own(new MirroredList<IPromoteHeroData, HeroPromoteDataItemViewModel>(
            promotion.PromoteHeroData, choice => new(this, choice, promotion, toasts, localization, prices))).Items;
    }

    public IReadOnlyModelItem<string> FormattedSothCurrencyCount => softCurrency;
    public IReadOnlyModelItemList<IHeroPromoteDataItemViewModel> PromoteHeroDataViewModels { get; }

    public void Leave() => promotion.Leave();
}

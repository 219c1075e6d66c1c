using Brassfold.Cinderlot.Model.Fsm.Tavern;
using Brassfold.Cinderlot.Model.Tavern;
using Brassfold.Cinderlot.ViewModel.ToastNotifications;

namespace Brassfold.Cinderlot.ViewModel.Tavern;

public interface IPromoteHeroViewModel : IInteractableViewModel
{
    IReadOnlyModelItemList<IHeroPromoteDataItemViewModel> PromoteHeroDataViewModels { get; }

    void Leave();
}

/// <summary>The window with a card for each class that the hero can be promoted to.</summary>
public sealed class PromoteHeroViewModel : NestedStateMachineViewModel<IPromoteHeroDialogState>, IPromoteHeroViewModel
{
    private readonly IPromoteHeroModel promotion;

    public PromoteHeroViewModel(
        IReadOnlyNestedStateMachine windows, IPromoteHeroModel promotion,
        IPriceItemViewModelFactory prices, IToastNotificationsViewModelInternal toasts, ILocalization localization)
        : base(windows)
    {
        this.promotion = promotion;
        PromoteHeroDataViewModels = Own(new MirroredList<IPromoteHeroData, HeroPromoteDataItemViewModel>(
            promotion.PromoteHeroData, choice => new(this, choice, promotion, toasts, localization, prices))).Items;
    }

    public IReadOnlyModelItemList<IHeroPromoteDataItemViewModel> PromoteHeroDataViewModels { get; }

    public void Leave() => promotion.Leave();
}

using Brassfold.Cinderlot.Model.Fsm.Hospital;
using Brassfold.Cinderlot.Model.Hospital;

namespace Brassfold.Cinderlot.ViewModel.Hospital;

public interface IHospitalConfirmViewModel : IAdsOrHardViewModel;

/// <summary>View-model of the window in which the player heals a hero immediately, in exchange for gems or for watching a video.</summary>
public sealed class HospitalConfirmViewModel : NestedStateMachineViewModel<IHospitalConfirmationAdsState>, IHospitalConfirmViewModel
{
    private readonly IHospitalModel hospital;
    private readonly INestedStateMachine windows;

    public HospitalConfirmViewModel(IHospitalModel hospital, INestedStateMachine windows, IPriceItemViewModelFactory prices) : base(windows)
    {
        this.hospital = hospital;
        this.windows = windows;
        PriceItemViewModel = Own(prices.GetPriceItemViewModel().Follow(hospital.SelectedHeroHealPrice));
    }

    public IReadOnlyModelItem<bool> AdsAvailable => hospital.AdsAvailable;
    public IPriceItemViewModel PriceItemViewModel { get; }

    public void OnAdsButtonClick()
    {
        hospital.ShowAdsVideo();
        OnCloseButtonClick();
    }

    public void OnHardButtonClick()
    {
        hospital.HealHeroForHardComfirm();
        OnCloseButtonClick();
    }

    public void OnCloseButtonClick()
    {
        // If the player has too few gems, the window that offers to open the shop is already visible and must stay open.
        if (windows.CurrentState is IHospitalConfirmationAdsState) windows.Event(ClosableState.CloseButton);
    }
}

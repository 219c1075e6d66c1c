using Brassfold.Cinderlot.Model.Fsm.Hospital;
using Brassfold.Cinderlot.Model.Hospital;

namespace Brassfold.Cinderlot.ViewModel.Hospital;

public interface IHospitalConfirmViewModel : IAdsOrHardViewModel;

/// <summary>The window that heals one hero for a video or for hard currency.</summary>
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
        // A player who is short of money is being offered the shop by now, and that question must stay.
        if (windows.CurrentState is IHospitalConfirmationAdsState) windows.Event(ClosableState.CloseButton);
    }
}

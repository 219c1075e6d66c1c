using Brassfold.Cinderlot.Model.Arena;
using Brassfold.Cinderlot.Model.Fsm.Arena;

namespace Brassfold.Cinderlot.ViewModel.Arena;

public interface IArenaConfirmViewModel : IAdsOrHardViewModel
{
    int AdsRefilAmount { get; }
    int HardRefillAmount { get; }
}

/// <summary>
/// View-model of the window that offers a refill to a player without arena energy, in exchange for gems or for watching a video.
/// </summary>
public sealed class ArenaConfirmViewModel : NestedStateMachineViewModel<IArenaConfirmationAdsState>, IArenaConfirmViewModel
{
    private readonly IPvPEnergyRegenModel energy;
    private readonly IArenaModel arena;
    private readonly INestedStateMachine windows;

    public ArenaConfirmViewModel(
        IPriceItemViewModelFactory prices, IPvPEnergyRegenModel energy, IArenaModel arena, INestedStateMachine windows)
        : base(windows)
    {
        this.energy = energy;
        this.arena = arena;
        this.windows = windows;
        PriceItemViewModel = Own(prices.GetPriceItemViewModel().Follow(energy.Price));
    }

    public IReadOnlyModelItem<bool> AdsAvailable => arena.AdsAvailable;
    public IPriceItemViewModel PriceItemViewModel { get; }
    public int AdsRefilAmount => arena.AdsRefilAmount;
    public int HardRefillAmount => energy.Capacity.Value;

    public void OnAdsButtonClick()
    {
        arena.ShowAdsVideo();
        OnCloseButtonClick();
    }

    public void OnHardButtonClick()
    {
        // Close this window first, because only the arena's main screen can open the dialog that leads to the shop.
        OnCloseButtonClick();
        if (PriceItemViewModel.CanPayPrice.Value) energy.PurchasePvPEnergy();
        else energy.OpenPurchasePvPEnergy();
    }

    public void OnCloseButtonClick() => windows.Event(ClosableState.CloseButton);
}

using Brassfold.Cinderlot.ViewModel.Timer;

namespace Brassfold.Cinderlot.ViewModel.Arena;

public interface IPvPEnergyViewModel
{
    IReadOnlyModelItem<float> Amount { get; }
    IReadOnlyModelItem<int> Capacity { get; }

    /// <summary>Until the next delivery, which its widget asks for.</summary>
    ITimerViewModel Timer { get; }

    void OpenPurchasePvPEnergy();
}

/// <summary>The counter of the arena's energy.</summary>
public sealed class PvPEnergyViewModel(IPvPEnergyRegenModel model) : IPvPEnergyViewModel
{
    public IReadOnlyModelItem<float> Amount => model.Amount;
    public IReadOnlyModelItem<int> Capacity => model.Capacity;
    public ITimerViewModel Timer { get; } = new TimerViewModel(model.Timer, model.OnTimerTick);

    public void OpenPurchasePvPEnergy() => model.OpenPurchasePvPEnergy();
}

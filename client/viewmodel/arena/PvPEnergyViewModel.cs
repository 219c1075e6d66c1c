using Brassfold.Cinderlot.ViewModel.Timer;

namespace Brassfold.Cinderlot.ViewModel.Arena;

public interface IPvPEnergyViewModel
{
    IReadOnlyModelItem<float> Amount { get; }
    IReadOnlyModelItem<int> Capacity { get; }

    /// <summary>
    /// The time until the player gets the next point of energy. At the end, the client requests this energy from the server.
    /// </summary>
    ITimerViewModel Timer { get; }

    void OpenPurchasePvPEnergy();
}

/// <summary>View-model of the counter for the energy that arena battles cost.</summary>
public sealed class PvPEnergyViewModel(IPvPEnergyRegenModel model) : IPvPEnergyViewModel
{
    public IReadOnlyModelItem<float> Amount => model.Amount;
    public IReadOnlyModelItem<int> Capacity => model.Capacity;
    public ITimerViewModel Timer { get; } = new TimerViewModel(model.Timer, model.OnTimerTick);

    public void OpenPurchasePvPEnergy() => model.OpenPurchasePvPEnergy();
}

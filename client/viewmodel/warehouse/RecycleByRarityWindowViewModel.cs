using Brassfold.Cinderlot.Model.Fsm.Warehouse;
using Brassfold.Cinderlot.Model.Warehouse;
using Brassfold.Cinderlot.ViewModel.ToastNotifications;

namespace Brassfold.Cinderlot.ViewModel.Warehouse;

public interface IRecycleByRarityWindowViewModel : IInteractableViewModel
{
    IReadOnlyList<IRecycleByRarityOptionButtonViewModel> RecycleOptionButtons { get; }
    IReadOnlyModelItem<bool> IsRecycleInteractive { get; }

    void Recycle(RarityEnum rarity);
    void Close();
}

public interface IRecycleByRarityOptionButtonViewModel
{
    RarityEnum Rarity { get; }
    IReadOnlyModelItem<bool> IsClickInteractive { get; }

    void Click();
}

/// <summary>View-model of the window that dismantles all unlocked equipment up to a rarity. Messages show the resources gained.</summary>
public sealed class RecycleByRarityWindowViewModel(
    IRecycleByRarityWindowModel model, IReadOnlyNestedStateMachine windows, IToastNotificationsViewModelInternal toasts,
    ISoundManagerReceiver sounds)
    : NestedStateMachineViewModel<IRecycleByRarityState>(windows), IRecycleByRarityWindowViewModel, ISoundEventSource
{
    private const string GainKey = "warehouse_recycleresult";

    public IReadOnlyList<IRecycleByRarityOptionButtonViewModel> RecycleOptionButtons =>
        field ??= [.. model.RecycleOptions.Select(rarity => new RecycleByRarityOptionButtonViewModel(this, rarity))];

    public IReadOnlyModelItem<bool> IsRecycleInteractive => model.CanRecycle;

    public void Recycle(RarityEnum rarity)
    {
        if (!IsRecycleInteractive.Value) return;

        if (model.HasEquipment(rarity)) model.Recycle(rarity, ShowGains);
        else toasts.AddNotStackableToast("warehouse_bulkdissasemble_nothing", this);
    }

    public void Close() => model.Close();

    private void ShowGains(RecycleResult result)
    {
        if (result is not { AddedResources: { } resources, AddedCurrencies: { } currencies }) return;

        if (resources.Count + currencies.Count > 0) sounds.RaiseEvent(this, AllSounds.Play.Downtown.WarehouseDissasemblemany);

        // Show no message for an amount below 1. The player gets such a small amount of a resource if the storage is almost full.
        foreach ((ResourceEnum resource, float amount) in resources)
            if (amount >= 1) toasts.AddToast(GainKey, 0, resource, (int)amount);
        foreach ((CurrencyEnum currency, int amount) in currencies) toasts.AddToast(GainKey, 0, currency, amount);
    }
}

public sealed class RecycleByRarityOptionButtonViewModel(IRecycleByRarityWindowViewModel window, RarityEnum rarity)
    : IRecycleByRarityOptionButtonViewModel
{
    public RarityEnum Rarity => rarity;

    public IReadOnlyModelItem<bool> IsClickInteractive => window.IsRecycleInteractive;

    public void Click() => window.Recycle(rarity);
}

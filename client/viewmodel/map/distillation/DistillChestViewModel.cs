using Brassfold.Cinderlot.ViewModel.ToastNotifications;

namespace Brassfold.Cinderlot.ViewModel.Map.FuelDistillationPopup;

public enum DistillChestState
{
    Active,

    /// <summary>The player has no items of this type.</summary>
    None,

    /// <summary>The tank is full.</summary>
    Full,
}

public interface IDistillViewModel
{
    void Distill(string sourceItemKey);
}

public interface IDistillChestViewModel
{
    string Key { get; }
    IReadOnlyModelItem<int> Quantity { get; }
    IReadOnlyModelItem<DistillChestState> State { get; }
    IReadOnlyModelItem<bool> IsDistillInteractive { get; }

    void Distill();
}

/// <summary>View-model of a type of salvage that the player can distil.</summary>
public sealed class DistillChestViewModel(string key, IToastNotificationsViewModelInternal toasts, IDistillViewModel popup)
    : IDistillChestViewModel
{
    private readonly ModelItem<int> quantity = new(0);
    private readonly ModelItem<DistillChestState> state = new(DistillChestState.None);
    private readonly ModelItem<bool> isDistillInteractive = new(false);

    public string Key { get; } = key;
    public IReadOnlyModelItem<int> Quantity => quantity;
    public IReadOnlyModelItem<DistillChestState> State => state;
    public IReadOnlyModelItem<bool> IsDistillInteractive => isDistillInteractive;

    public void Distill()
    {
        if (isDistillInteractive) popup.Distill(Key);
        else toasts.AddNotStackableToast(state.Value == DistillChestState.Full ? "fielddist_fullwarn" : "fielddistill_warning", this);
    }

    internal void Show(int owned, bool isTankFull)
    {
        quantity.Set(owned);
        state.Set(isTankFull ? DistillChestState.Full : owned > 0 ? DistillChestState.Active : DistillChestState.None);
        isDistillInteractive.Set(state.Value == DistillChestState.Active);
    }
}

using Brassfold.Cinderlot.Model.Fsm.Expedition;
using Brassfold.Cinderlot.Model.Workshop;
using Brassfold.Cinderlot.ViewModel.ToastNotifications;

namespace Brassfold.Cinderlot.ViewModel.Expedition;

public interface ICarUpgradeCraftWindowViewModel : Workshop.ICraftWindowViewModel
{
    IReadOnlyModelItem<CarStatsEnum> UpgradeType { get; }

    /// <summary>The amount that the upgrade adds to the stat.</summary>
    IReadOnlyModelItem<int> UpgradeAmount { get; }

    /// <summary>Whether the button is enabled: no upgrade is being crafted. The price is not checked.</summary>
    /// <remarks>Part of the public API. The game itself does not use it.</remarks>
    IReadOnlyModelItem<bool> CraftAvailable { get; }

    void OnCraftManyPressed();
}

/// <summary>View-model of the window in which the player crafts the next upgrade of a car stat.</summary>
public sealed class CarUpgradeCraftWindowViewModel : Workshop.CraftWindowViewModel<IUpgradeCarState>, ICarUpgradeCraftWindowViewModel
{
    private readonly IUpgradeCarWindowModel model;
    private readonly IToastNotificationsViewModelInternal toasts;
    private readonly ModelItem<CarStatsEnum> upgradeType = new(CarStatsEnum.Fuel);
    private readonly ModelItem<int> upgradeAmount = new(0);
    private readonly ModelItem<bool> craftAvailable = new(false);

    public CarUpgradeCraftWindowViewModel(
        IUpgradeCarWindowModel model,
        IReadOnlyNestedStateMachine windows,
        IToastNotificationsViewModelInternal toasts,
        IPriceItemViewModelFactory prices,
        INewNotificationProvider markers) : base(model.Receipt, windows, prices, markers)
    {
        this.model = model;
        this.toasts = toasts;
        Own(new BindingGroup()).FollowAll([model.Receipt, model.CraftingNow], ShowUpgrade);
    }

    public IReadOnlyModelItem<CarStatsEnum> UpgradeType => upgradeType;
    public IReadOnlyModelItem<int> UpgradeAmount => upgradeAmount;
    public IReadOnlyModelItem<bool> CraftAvailable => craftAvailable;
    public override IReadOnlyModelItem<bool> IsCraftButtonInteractive => craftAvailable;

    public override void Craft()
    {
        if (!craftAvailable) return;

        if (Price.CanPayPrice.Value) model.Craft().ContinueWithCallbacks(() => toasts.AddToast("successful_craft_thing"));
        else toasts.AddNotStackableToast("not_enough_resources", this);
    }

    public void OnCraftManyPressed() => toasts.AddNotStackableToast("general_txt_nonavalable", this);

    public override void Close() => model.Close();

    private void ShowUpgrade()
    {
        var upgrade = (ICarUpgradeProduct?)model.Receipt.Value?.Product;
        craftAvailable.Set(upgrade is not null && !model.CraftingNow.Value);
        if (upgrade is null) return;

        upgradeType.Set(upgrade.UpgradeType);
        upgradeAmount.Set(upgrade.UpgradeAmount);
    }
}

using Brassfold.Cinderlot.Model.Fsm.Manor;
using Brassfold.Cinderlot.Model.Manor;
using Brassfold.Cinderlot.ViewModel.ToastNotifications;

namespace Brassfold.Cinderlot.ViewModel.Manor;

public interface IManorStorageUpgradePopupViewModel : IBaseManorPopupInterface;

/// <summary>View-model of the window in which the player buys a higher storage capacity for one of the manor's resources.</summary>
public sealed class ManorStorageUpgradePopupViewModel
    : ManorPopupViewModel<IUpgradeManorStorageDialogState>, IManorStorageUpgradePopupViewModel
{
    public ManorStorageUpgradePopupViewModel(
        INestedStateMachine windows, IManorModel manor, IPriceItemViewModelFactory prices, IToastNotificationsViewModelInternal toasts)
        : base(windows, manor, prices, toasts) => Bind(manor.CurrentStorageData, ShowStorage);

    protected override void Upgrade() => Manor.UpgradeCurrentStorage();

    private void ShowStorage(IStorageData? storage)
    {
        if (storage is not null)
            Show(storage.CurrentLevel, storage.CurrentLevelStorageCapacity, storage.NextLevelStorageCapacity, storage.UpgradeCost);
    }
}

using Brassfold.Cinderlot.Model.Fsm.Manor;
using Brassfold.Cinderlot.Model.Manor;
using Brassfold.Cinderlot.ViewModel.ToastNotifications;

namespace Brassfold.Cinderlot.ViewModel.Manor;

public interface IManorUpgradePopupViewModel : IBaseManorPopupInterface;

/// <summary>View-model of the window in which the player buys the manor's next level, with more workers.</summary>
public sealed class ManorUpgradePopupViewModel : ManorPopupViewModel<IUpgradeBarracksDialogState>, IManorUpgradePopupViewModel
{
    public ManorUpgradePopupViewModel(
        INestedStateMachine windows, IManorModel manor, IPriceItemViewModelFactory prices, IToastNotificationsViewModelInternal toasts)
        : base(windows, manor, prices, toasts) => Show(manor.Level, manor.WorkersAmount, manor.NextLevelWorkersAmount, manor.UpgradeCost);

    protected override void Upgrade() => Manor.UpgradeLevel();
}

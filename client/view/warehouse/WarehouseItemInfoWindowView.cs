using Brassfold.Cinderlot.View.ItemInfo;
using Brassfold.Cinderlot.ViewModel.Items;
using Brassfold.Cinderlot.ViewModel.Warehouse;

namespace Brassfold.Cinderlot.View.Warehouse;

/// <summary>The window about an item in the warehouse, where the player can lock, use, upgrade, reforge or recycle it.</summary>
public sealed class WarehouseItemInfoWindowView : BaseItemInfoView
{
    private const float CellSide = 216;
    private const float EquipmentSide = 256;

    private RectTransform cellHolder = null!;
    private ToggleButton lockToggleButton = null!;
    private SceneObject buttonsPairHolder = null!;
    private ActionButtonView leftButton = null!;
    private ActionButtonView rightButton = null!;
    private ActionButtonView rightRecycleButton = null!;

    [Inject]
    public void Initialize(IWarehouseItemInfoWindowViewModel viewModel)
    {
        base.Initialize(viewModel);
        lockToggleButton.Owner.GetOrAdd<AdvancedButton>().Setup(viewModel.LockButtonClick, SoundManager);
        Bind(viewModel.IsLockButtonActive, lockToggleButton.Owner.SetActive);
        BindToChangeCollection(viewModel.ButtonActions, _ => ShowOfferedActions());
        Bind(viewModel.HasSeveral, _ => ShowOfferedActions());

        void ShowOfferedActions() =>
            ShowActions([.. viewModel.ButtonActions.Where(action => !action.IsForAll || viewModel.HasSeveral.Value)]);
    }

    protected override void OnViewModelItemChanged(IItemViewModel item)
    {
        cellHolder.SizeDelta = new(item is ViewModel.Warehouse.IEquipmentItemViewModel ? EquipmentSide : CellSide);
        base.OnViewModelItemChanged(item);
        if (item is ILockableItemViewModel lockable) lockToggleButton.Initialize(lockable.IsLocked);
    }

    /// <summary>
    /// Shows the first action on the right and the second one on the left. If the first one recycles the item, its button has another
    /// colour.
    /// </summary>
    private void ShowActions(IActionInfo[] actions)
    {
        IActionInfo? first = actions.ElementAtOrDefault(0);
        bool isAlone = actions.Length == 1;
        buttonsPairHolder.SetActive(first is not null);
        leftButton.Show(actions.ElementAtOrDefault(1), isAlone);
        rightButton.Show(first?.IsRecycling == false ? first : null, isAlone);
        rightRecycleButton.Show(first?.IsRecycling == true ? first : null, isAlone);
    }
}

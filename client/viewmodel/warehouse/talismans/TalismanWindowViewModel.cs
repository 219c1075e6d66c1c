using Brassfold.Cinderlot.Model.Fsm.Warehouse;
using Brassfold.Cinderlot.Model.Items;
using Brassfold.Cinderlot.Model.Warehouse;
using Brassfold.Cinderlot.ViewModel.ToastNotifications;

namespace Brassfold.Cinderlot.ViewModel.Warehouse;

/// <inheritdoc cref="ITalismanWindowViewModel"/>
public sealed class TalismanWindowViewModel
    : NestedStateMachineViewModel<ITalismanState>, ITalismanWindowViewModel, ITalismanWindowViewModelInternal
{
    private readonly ModelItem<ITalismanItemViewModel?> currentTalisman = new(null);
    private readonly ModelItem<ShowingBonus?> showingBonus = new(null);
    private readonly ModelItem<bool> haveItems = new(false);
    private readonly ButtonViewModel infuseButton = new();
    private readonly SacrificeList sacrifices;
    private readonly ITalismanWindowModel model;
    private readonly INestedStateMachine windows;
    private readonly LossConfirmation lossConfirmation;
    private readonly IToastNotificationsViewModelInternal toasts;

    public TalismanWindowViewModel(
        IWarehouseModel warehouse, ITalismanWindowModel model, INewNotificationProvider markers, INestedStateMachine windows,
        LossConfirmation lossConfirmation, IToastNotificationsViewModelInternal toasts)
        : base(windows)
    {
        this.model = model;
        this.windows = windows;
        this.lossConfirmation = lossConfirmation;
        this.toasts = toasts;
        sacrifices = Own(new SacrificeList(warehouse, markers, OnItemClick, onChoiceChanged: () => Preview(ChosenPoints)));
        infuseButton.BindBoolNormal(haveItems, warehouse.CanRecycle);
        infuseButton.BindBoolInversed(model.UpgradeInProcess, model.AnimationInProgress);
        OnUnbind(infuseButton.Unbind);
        Bind(model.CurrentTalisman, OnTalismanChanged);
        BindWithoutArgument(model.Tab, OfferSacrifices, invokeOnStart: false);
    }

    public event Action? OnFakeInfoUpdate;
    public event Action? StartAnimation;

    public IReadOnlyModelItem<ITalismanItemViewModel?> CurrentTalisman => currentTalisman;
    public IReadOnlyModelItem<InventoryItemEnum> Tab => model.Tab;
    public IReadOnlyModelItemList<IInventoryItemViewModel> Items => sacrifices.Cells;
    public IReadOnlyModelItem<ShowingBonus?> ShowingBonus => showingBonus;
    public IReadOnlyList<ShowingBonus> GainedBonuses { get; private set; } = [];
    public IButtonViewModel InfuseButton => infuseButton;
    public IReadOnlyModelItem<bool> AnimationInProgress => model.AnimationInProgress;
    public int FakeLevel { get; private set; }
    public float FakeLevelProgress { get; private set; }
    public bool FakeMaxLevel { get; private set; }

    private LevelContainer Levels => model.GetLevels(model.CurrentTalisman.Value!);

    private int ChosenPoints => sacrifices.Chosen.Sum(model.GetPoints);

    private int PointsOfOneLevel => Levels.PointsToNextLevel;

    public void ShowEquipment()
    {
        if (!AnimationInProgress.Value) model.ShowEquipment();
    }

    public void ShowTalismans()
    {
        if (!AnimationInProgress.Value) model.ShowTalismans();
    }

    public void UpgradeTalisman()
    {
        if (infuseButton.IsInteractive.Value) lossConfirmation.Confirm(sacrifices.Chosen, () => Infuse(ChosenPoints, model.UpgradeTalisman));
    }

    public void UpgradeTalismanFailed()
    {
        if (haveItems || model.UpgradeInProcess.Value || AnimationInProgress.Value) return;

        toasts.AddNotStackableToast(FakeMaxLevel ? "general_maxlvl" : "warehouse_talisman_upgrade_noitems", this);
    }

    public void TutorialUpgradeTalisman() => Infuse(PointsOfOneLevel, model.TutorialUpgradeTalisman);

    public void TutorialSelectItem(ulong id)
    {
        if (model.UpgradeInProcess.Value) return;

        sacrifices.Choose(id);
        Preview(PointsOfOneLevel);
    }

    public void AnimationDone()
    {
        model.AnimationDone();
        OnFakeInfoUpdate?.Invoke();
    }

    public void Close() => windows.Event(ClosableState.CloseButton);

    private void OnTalismanChanged(ITalismanItem? talisman)
    {
        if (talisman is null) return;

        currentTalisman.Set((ITalismanItemViewModel)ItemViewModelFactory.Create(talisman));
        OfferSacrifices();
    }

    private void OfferSacrifices()
    {
        if (model.CurrentTalisman.Value is { } talisman) sacrifices.Offer(Tab.Value, except: talisman.Id);
    }

    private void OnItemClick(ILockableItemViewModel cell)
    {
        if (model.UpgradeInProcess.Value) return;

        if (cell.Selected) sacrifices.Drop(cell.Id);
        else if (!FakeMaxLevel) sacrifices.Choose(cell.Id);
    }

    private void Preview(int points)
    {
        haveItems.Set(sacrifices.Chosen.Count > 0);
        LevelContainer reached = Levels.Clone();
        reached.AddPoints(points);
        FakeLevel = reached.Level;
        FakeMaxLevel = reached.IsMaxLevel;
        FakeLevelProgress = reached.IsMaxLevel ? 0 : (float)reached.Points / reached.PointsToNextLevel;

        IReadOnlyList<ShowingBonus> bonuses = currentTalisman.Value!.ShowingBonuses;
        showingBonus.Set(bonuses.FirstOrDefault(bonus => bonus.Level == reached.Level + 1));
        GainedBonuses =
        [
            .. bonuses.Where(bonus => bonus.Level > Levels.Level && bonus.Level <= reached.Level)
                .GroupBy(
                    bonus => (bonus.StatIntervalBonus?.Type, bonus.Perk),
                    (_, alike) => alike.Aggregate((sum, next) => sum.Join(next))),
        ];
        OnFakeInfoUpdate?.Invoke();
    }

    private void Infuse(int points, Action<IReadOnlyList<ulong>> request)
    {
        if (!infuseButton.IsInteractive.Value) return;

        StartAnimation?.Invoke();

        // Calculate the new level here, because the server's response does not contain it.
        Levels.AddPoints(points);
        request([.. sacrifices.Chosen.Select(item => item.Id)]);
        sacrifices.DropAll();
    }
}

/*
 * Lists the charge items of the battle analyzer and connects each cell to the player's stack of
 * that item in the warehouse. ShowChips rebuilds the cells when the model supplies a list, and
 * FindStack then attaches them to their stacks, again whenever an item enters or leaves the
 * warehouse. A click travels from the cell through AskToUse or AskToBuy to a dialogue of the
 * model. Cells are inactive while a purchase runs.
 */
using Brassfold.Cinderlot.Model.BattleAnalyzer;
using Brassfold.Cinderlot.Model.Fsm.BattleAnalyzer;
using Brassfold.Cinderlot.Model.Items;
using Brassfold.Cinderlot.Model.Warehouse;
using Brassfold.Cinderlot.ViewModel.Timer;

namespace Brassfold.Cinderlot.ViewModel.BattleAnalyzer;

public interface IBuyBattleAnalyzerViewModel : IInteractableViewModel
{
    /// <summary>The time until the battle analyzer has no charge left.</summary>
    ITimerViewModel TimerViewModel { get; }

    IReadOnlyModelItem<IReadOnlyList<IChargeItemViewModel>?> ChargeItems { get; }

    void CloseButtonPressed();
}

/// <summary>View-model of the window in which players charge the battle analyzer. It can open on the map and in town.</summary>
public sealed class BuyBattleAnalyzerViewModel : NestedStateMachineViewModel<IBuyBattleAnalyzerState>, IBuyBattleAnalyzerViewModel
{
    private readonly INestedStateMachine windows;
    private readonly IBattleAnalyzerModel analyzer;
    private readonly IWarehouseModel warehouse;
    private readonly ILocalization localization;
    private readonly ModelItem<IReadOnlyList<ChargeItemViewModel>?> chargeItems = new(null);

    public BuyBattleAnalyzerViewModel(
        INestedStateMachine windows, IBattleAnalyzerModel analyzer, IWarehouseModel warehouse, ILocalization localization)
        : base(windows)
    {
        this.windows = windows;
        this.analyzer = analyzer;
        this.warehouse = warehouse;
        this.localization = localization;
        TimerViewModel = Own(new TimerViewModel(analyzer.Timer));
        Bind(analyzer.ChargeItems, ShowChips);
        BindWithoutArgument(analyzer.BuyingInProgress, UpdateInProgress);
        // Current items are skipped because ShowChips looks up the stacks for new cells itself.
        BindToAddItem(warehouse.Items, item => FindStack(item.Key), takeCurrentItems: false);
        // The key is looked up again instead of clearing the cell, so another stack with the same
        // key takes over. This needs the removed item to have left warehouse.Items by then.
        BindToRemoveItem(warehouse.Items, item => FindStack(item.Key));
    }

    public ITimerViewModel TimerViewModel { get; }
    public IReadOnlyModelItem<IReadOnlyList<IChargeItemViewModel>?> ChargeItems => chargeItems;

    /// <summary>
    /// Empty before the first list arrives, so warehouse and purchase events are harmless until
    /// then.
    /// </summary>
    private IReadOnlyList<ChargeItemViewModel> Cells => chargeItems.Value ?? [];

    public void CloseButtonPressed() => windows.Event(ClosableState.CloseButton);

    private void ShowChips(IReadOnlyList<IChargeItemModel>? chips)
    {
        // Null changes nothing, and the cells of the last list stay.
        if (chips is null) return;

        // Must run before Set, because Cells reads the current list and would otherwise yield the
        // new cells. Disposal ends the old cells' bindings to stack counts.
        foreach (ChargeItemViewModel old in Cells) old.Dispose();
        chargeItems.Set([.. chips.Select(chip => new ChargeItemViewModel(chip, AskToUse, AskToBuy))]);
        // New cells start with quantity 0 and inactive. The lookup has to follow Set, since
        // FindStack searches the published cells.
        foreach (IChargeItemModel chip in chips) FindStack(chip.Key);
        UpdateInProgress();
    }

    /// <summary>
    /// Does nothing if no cell has the key. If the warehouse has no such stack, the cell follows
    /// null and shows 0.
    /// </summary>
    private void FindStack(string key) => Cells.FirstOrDefault(cell => cell.Key == key)
        ?.Follow(warehouse.Items.OfType<IStackableItem>().FirstOrDefault(item => item.Key == key));

    private void UpdateInProgress()
    {
        foreach (ChargeItemViewModel cell in Cells) cell.SetActive(!analyzer.BuyingInProgress.Value);
    }

    private void AskToUse(IChargeItemModel chip) => analyzer.OpenUseChargeItemDialogue(chip.Key, Describe(chip));

    private void AskToBuy(IChargeItemModel chip) => analyzer.OpenBuyChargeItemDialogue(chip.Key, Describe(chip));

    /// <summary>
    /// Supplies the name and duration for the dialogue text. BonusTime is in minutes: 90 gives 1
    /// hour 30 minutes, while 120 gives just 2 hours because a zero second unit is trimmed.
    /// </summary>
    private string[] Describe(IChargeItemModel chip) =>
    [
        localization.GetText(chip.Key + "_name"),
        Helper.GetTimeText(Helper.GetTimeSymbols(localization), TimeSpan.FromMinutes(chip.BonusTime), trimSecondValueIfZero: true),
    ];
}

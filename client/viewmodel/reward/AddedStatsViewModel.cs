/*
 * Shows which stats an item has gained and lets the player confirm them. The item, the stats and
 * the change event all come from IAddedStatsWindowModel, and the confirmation goes back to it, so
 * no copy is kept here that could become outdated.
 */
using Brassfold.Cinderlot.Model.Fsm.Reward;
using Brassfold.Cinderlot.Model.Items;
using Brassfold.Cinderlot.Model.Reward;
using Brassfold.Cinderlot.Model.Stats;
using Brassfold.Cinderlot.ViewModel.Items;

namespace Brassfold.Cinderlot.ViewModel.Reward;

public interface IAddedStatsViewModel : IInteractableViewModel
{
    event Action OnStatsChanged;

    IItemViewModel? ItemViewModel { get; }
    IEnumerable<IReadOnlyStat> NewStats { get; }

    void OkButtonPressed();
}

/// <summary>View-model of the window with the new stats of a talisman.</summary>
public sealed class AddedStatsViewModel(IAddedStatsWindowModel model, IReadOnlyNestedStateMachine windows)
    : NestedStateMachineViewModel<IAddedStatsState>(windows), IAddedStatsViewModel
{
    public event Action OnStatsChanged
    {
        add => model.OnStatsChanged += value;
        remove => model.OnStatsChanged -= value;
    }

    /// <summary>
    /// Builds a new view-model on each read. The talisman arm must stay before the general one,
    /// which would also match a talisman but would bypass the cell type with the level.
    /// </summary>
    public IItemViewModel? ItemViewModel => model.Item switch
    {
        null => null,
        ITalismanItem talisman => new GrownTalisman(talisman),
        { } item => ItemViewModelFactory.Create(item),
    };

    public IEnumerable<IReadOnlyStat> NewStats => model.AddedStats;

    /// <summary>
    /// A press while the window is not interactive is ignored and does not reach the model.
    /// </summary>
    public void OkButtonPressed()
    {
        if (IsInteractive.Value) model.TakeButtonPressed();
    }

    /// <summary>A talisman in a cell that also shows its new level.</summary>
    private sealed class GrownTalisman(ITalismanItem item) : TalismanItemViewModel(item), ICellContentLevelViewModel
    {
        public LevelContainer LevelContainer => TalismanItemModel.LevelContainer;
    }
}

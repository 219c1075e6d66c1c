using Brassfold.Cinderlot.Model.Fsm.Workshop;
using Brassfold.Cinderlot.Model.Items;
using Brassfold.Cinderlot.Model.Workshop;
using Brassfold.Cinderlot.ViewModel.ItemInfo;
using Brassfold.Cinderlot.ViewModel.Items;
using Brassfold.Cinderlot.ViewModel.Stats;

namespace Brassfold.Cinderlot.ViewModel.Workshop.ModSelectPopup;

public interface IModInfoWindowViewModel : IInteractableViewModel
{
    IReadOnlyModelItem<string?> NameKey { get; }
    IReadOnlyModelItem<string?> DescriptionKey { get; }
    IReadOnlyModelItem<ICellContentBaseViewModel?> CellContent { get; }

    /// <summary>The stats of the mod itself.</summary>
    /// <remarks>Part of the public API. The game itself does not use it.</remarks>
    IReadOnlyModelItem<IStatsContainerViewModel?> Stats { get; }

    /// <summary>
    /// The ranges of the mod's bonuses to random stats. Which stats get these bonuses is unknown until the equipment has been crafted.
    /// </summary>
    /// <remarks>Part of the public API. The game itself does not use it.</remarks>
    IReadOnlyModelItem<IStatIntervalViewModelsProvider?> StatIntervals { get; }

    /// <summary>
    /// The stats that the mod can add to equipment. They differ from the mod's own stats, because the server adds the blacksmith's bonuses,
    /// rolls the stats in a range and rounds them down.
    /// </summary>
    IReadOnlyModelItem<IStatIntervalViewModelsProvider?> PieceIntervals { get; }

    IReadOnlyModelItem<string?> ActionKey { get; }
    IReadOnlyModelItem<bool> IsActionButtonInteractive { get; }

    void Action();
    void Close();
}

/// <summary>
/// View-model of the window with details of a mod or its recipe. Its button selects the mod, or opens the window for crafting it.
/// </summary>
public sealed class ModInfoWindowViewModel : NestedStateMachineViewModel<IModInfoState>, IModInfoWindowViewModel
{
    private readonly ModelItem<string?> nameKey = new(null);
    private readonly ModelItem<string?> descriptionKey = new(null);
    private readonly ModelItem<ICellContentBaseViewModel?> cellContent = new(null);
    private readonly ModelItem<IStatsContainerViewModel?> stats = new(null);
    private readonly ModelItem<IStatIntervalViewModelsProvider?> statIntervals = new(null);
    private readonly ModelItem<IStatIntervalViewModelsProvider?> pieceIntervals = new(null);
    private readonly ModelItem<string?> actionKey = new(null);
    private readonly IModInfoWindowModel model;
    private readonly StatRolls rolls;

    public ModInfoWindowViewModel(IModInfoWindowModel model, StatRolls rolls, IReadOnlyNestedStateMachine windows) : base(windows)
    {
        this.model = model;
        this.rolls = rolls;
        Bind(model.Item, mod =>
        {
            if (mod is not null) Show(mod.Type, mod.StatBonuses, new ModItemViewModel(mod), "workshop_equipcraft_modlist_modinfo_choose");
        });
        Bind(model.Receipt, recipe =>
        {
            if (recipe?.Product is IModProduct mod)
                Show(mod.ModType, mod.Bonuses, new ModProduct(mod), "workshop_equipcraft_modlist_modinfo_craft");
        });
    }

    public IReadOnlyModelItem<string?> NameKey => nameKey;
    public IReadOnlyModelItem<string?> DescriptionKey => descriptionKey;
    public IReadOnlyModelItem<ICellContentBaseViewModel?> CellContent => cellContent;
    public IReadOnlyModelItem<IStatsContainerViewModel?> Stats => stats;
    public IReadOnlyModelItem<IStatIntervalViewModelsProvider?> StatIntervals => statIntervals;
    public IReadOnlyModelItem<IStatIntervalViewModelsProvider?> PieceIntervals => pieceIntervals;
    public IReadOnlyModelItem<string?> ActionKey => actionKey;
    public IReadOnlyModelItem<bool> IsActionButtonInteractive => model.CanDoAction;

    public void Action() => model.DoAction();

    public void Close() => model.Close();

    private void Show(ModTypeEnum type, IModBonuses bonuses, ICellContentBaseViewModel cell, string buttonKey)
    {
        nameKey.Set(Helper.GetModNameKey(type));
        descriptionKey.Set(Helper.GetItemDescriptionKey(Helper.GetModInfoKey(type)));
        cellContent.Set(cell);
        actionKey.Set(buttonKey);
        stats.Set(new StatsContainerViewModel<StatViewModel>(bonuses.Stats, stat => new(stat)));
        statIntervals.Set(new StatIntervalViewModelsProvider(StatViewModelFactory.Create(bonuses.RandomStats)));
        pieceIntervals.Set(new StatIntervalViewModelsProvider(StatViewModelFactory.Create(rolls.RangesOf(bonuses))));
    }
}

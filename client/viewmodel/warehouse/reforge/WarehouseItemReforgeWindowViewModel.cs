using Brassfold.Cinderlot.Model.Fsm.Warehouse;
using Brassfold.Cinderlot.Model.Items;
using Brassfold.Cinderlot.Model.Stats;
using Brassfold.Cinderlot.Model.Warehouse;
using Brassfold.Cinderlot.ViewModel.ItemInfo;
using Brassfold.Cinderlot.ViewModel.Items;
using Brassfold.Cinderlot.ViewModel.Stats;
using Brassfold.Cinderlot.ViewModel.ToastNotifications;

namespace Brassfold.Cinderlot.ViewModel.Warehouse;

public interface IWarehouseItemReforgeWindowViewModel : IInteractableViewModel
{
    /// <summary>Raised when the item, the nanite and the ranges have been replaced.</summary>
    event Action OnItemUpdate;

    IEquipmentItemViewModel? SelectedItem { get; }
    INaniteItemViewModel? SelectedNanite { get; }
    IPriceItemViewModel ReforgePrice { get; }
    IReadOnlyModelItem<bool> IsCanPayPrice { get; }

    /// <summary>The stat ranges of the item's mods, followed by the stat ranges that the item has without mods.</summary>
    IReadOnlyList<IReforgeAffixInterval> ItemAffixIntervals { get; }

    /// <summary>The total range of each stat.</summary>
    IReadOnlyList<IReforgeInterval> ItemStatsIntervals { get; }

    void OpenNaniteSelector();
    void ReforgeButtonClick();
    void ReforgeButtonDisabledClick();
    void CloseButtonClick();
}

/// <summary>
/// View-model of the window that shows the price of reforging an item and the stats that it can get with the selected nanite.
/// </summary>
public sealed class WarehouseItemReforgeWindowViewModel
    : NestedStateMachineViewModel<IItemReforgeState>, IWarehouseItemReforgeWindowViewModel
{
    private static readonly AffixInfo ItemBase = new("item_base", "");

    private readonly IItemReforgeModel reforge;
    private readonly StatRolls rolls;
    private readonly IToastNotificationsViewModelInternal toasts;
    private readonly PriceItemViewModel price;

    public WarehouseItemReforgeWindowViewModel(
        IItemReforgeModel reforge, StatRolls rolls, IReadOnlyNestedStateMachine windows, IPriceItemViewModelFactory prices,
        IToastNotificationsViewModelInternal toasts)
        : base(windows)
    {
        this.reforge = reforge;
        this.rolls = rolls;
        this.toasts = toasts;
        price = Own(prices.GetPriceItemViewModel());
        reforge.OnItemChange += Rebuild;
        reforge.OnReforgeReceived += Rebuild;
        OnUnbind(() =>
        {
            reforge.OnItemChange -= Rebuild;
            reforge.OnReforgeReceived -= Rebuild;
        });
        Rebuild();
    }

    public event Action? OnItemUpdate;

    public IEquipmentItemViewModel? SelectedItem { get; private set; }
    public INaniteItemViewModel? SelectedNanite { get; private set; }
    public IReadOnlyList<IReforgeAffixInterval> ItemAffixIntervals { get; private set; } = [];
    public IReadOnlyList<IReforgeInterval> ItemStatsIntervals { get; private set; } = [];
    public IPriceItemViewModel ReforgePrice => price;
    public IReadOnlyModelItem<bool> IsCanPayPrice => reforge.IsCanPayPrice;

    public void OpenNaniteSelector() => reforge.OpenNaniteSelector();

    public void ReforgeButtonClick()
    {
        if (IsInteractive.Value) reforge.ReforgeButtonClick();
    }

    public void ReforgeButtonDisabledClick()
    {
        if (IsInteractive.Value) toasts.AddToast(SelectedNanite is null ? "reforge_nonanite_text" : "reforge_not_enought_resources");
    }

    public void CloseButtonClick() => reforge.Close();

    private static bool IsOriginal(IAffixInfo affix) => string.IsNullOrEmpty(affix.Source);

    private void Rebuild()
    {
        if (reforge.Item is not { } item) return;

        SelectedItem = (IEquipmentItemViewModel)ItemViewModelFactory.Create(item);
        SelectedNanite = reforge.SelectedNanite is { } nanite ? new NaniteItemViewModel(nanite, OpenNaniteSelector) : null;
        price.SetPrice(reforge.Price);

        IStuffAffix[] baseRows = [.. rolls.BaseRows(item.Key, item.Rarity)];
        ItemStatsIntervals = [.. rolls.Sum([.. item.Affixes.SelectMany(rolls.RowsOf), .. baseRows]).Select(WithNanite)];
        ItemAffixIntervals =
        [
            .. from affix in item.Affixes
               where !IsOriginal(affix)
               from row in rolls.RowsOf(affix)
               let steered = WithNanite(rolls.RangeOf(row))
               select new ReforgeAffixInterval(affix, steered.StatInterval, steered.NaniteMod),
            .. from range in rolls.Sum([.. item.Affixes.Where(IsOriginal).SelectMany(rolls.RowsOf), .. baseRows])
               select new ReforgeAffixInterval(ItemBase, new StatIntervalViewModel(range), NaniteMod: 1),
        ];
        OnItemUpdate?.Invoke();
    }

    private ReforgeInterval WithNanite(StatInterval range)
    {
        decimal factor = reforge.SelectedNanite?.Stats.GetValueOrDefault(range.Type)?.Value.Value ?? 1;
        range.ApplyNanite(factor);
        return new ReforgeInterval(new StatIntervalViewModel(range), factor);
    }
}

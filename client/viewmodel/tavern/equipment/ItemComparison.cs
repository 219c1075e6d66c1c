using Brassfold.Cinderlot.Model.Creatures.Hero;
using Brassfold.Cinderlot.Model.Items;
using Brassfold.Cinderlot.Model.Stats;
using Brassfold.Cinderlot.ViewModel.Items;
using Brassfold.Cinderlot.ViewModel.Stats;

namespace Brassfold.Cinderlot.ViewModel.Tavern;

/// <summary>An item with the power that it gives to a certain hero.</summary>
public interface IStatAndPowerItemViewModel : IItemViewModel
{
    /// <summary>
    /// Raised when the differences from the equipped item have changed. They are not observable, so the view must read them again.
    /// </summary>
    event Action OnDifferenceChanged;

    decimal Power { get; }
    decimal PowerDifference { get; }
}

public interface IStatAndPowerItemViewModelInternal : IStatAndPowerItemViewModel
{
    StatsContainerViewModel<TavernStatViewModel> Stats { get; }

    void UpdateDifference(IStatAndPowerItemViewModelInternal? differenceWith);
}

/// <summary>Compares equipment and talismans with the items that a hero wears.</summary>
internal static class ItemComparison
{
    public static IStatAndPowerItemViewModelInternal CreateViewModel(IItem item, IHero hero, Action<IItemViewModel> onClick) =>
        item is ITalismanItem talisman
            ? new TalismanItemViewModel(talisman, hero, onClick)
            : new EquipmentItemViewModel((IEquipmentItem)item, hero, onClick);

    /// <summary>Returns the power that the item gives to the hero.</summary>
    public static decimal GetPower(IItem item, IHero hero) => item is ITalismanItem talisman
        ? hero.CalculateTalismanPowerForCurrentHero(talisman.Stats.Values)
        : hero.CalculatePowerForCurrentHero(((IEquipmentItem)item).Stats.Values);

    /// <summary>
    /// Compares the stats of two items. Sets the difference in each row of the first item, and adds a row for each stat that only the
    /// second item has.
    /// </summary>
    public static void CompareRows(
        ModelItemList<TavernStatViewModel> rows, IReadOnlyList<TavernStatViewModel>? others, Func<StatType, IReadOnlyStat> createStub)
    {
        rows.RemoveRange([.. rows.Where(row => row.Stub)]);
        StatType[] missing = [.. (others ?? []).Select(other => other.Type).Except(rows.Select(row => row.Type))];
        rows.AddRange(missing.Select(type => new TavernStatViewModel(createStub(type), stub: true)));

        foreach (TavernStatViewModel row in rows)
            row.Difference =
                others is null ? 0 : row.Value.Value - (others.FirstOrDefault(other => other.Type == row.Type)?.Value.Value ?? 0);
    }
}

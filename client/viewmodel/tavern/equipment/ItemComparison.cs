using Brassfold.Cinderlot.Model.Creatures.Hero;
using Brassfold.Cinderlot.Model.Items;
using Brassfold.Cinderlot.Model.Stats;
using Brassfold.Cinderlot.ViewModel.Items;
using Brassfold.Cinderlot.ViewModel.Stats;

namespace Brassfold.Cinderlot.ViewModel.Tavern;

/// <summary>An item with the power that it is worth to one hero.</summary>
public interface IStatAndPowerItemViewModel : IItemViewModel
{
    /// <summary>The rows' differences are plain values, to be read again on this.</summary>
    event Action OnDifferenceChanged;

    decimal Power { get; }
    decimal PowerDifference { get; }
}

public interface IStatAndPowerItemViewModelInternal : IStatAndPowerItemViewModel
{
    StatsContainerViewModel<TavernStatViewModel> Stats { get; }

    void UpdateDifference(IStatAndPowerItemViewModelInternal? differenceWith);
}

/// <summary>What equipment and talismans share when they are compared with what a hero wears.</summary>
internal static class ItemComparison
{
    public static IStatAndPowerItemViewModelInternal CreateViewModel(IItem item, IHero hero, Action<IItemViewModel> onClick) =>
        item is ITalismanItem talisman
            ? new TalismanItemViewModel(talisman, hero, onClick)
            : new EquipmentItemViewModel((IEquipmentItem)item, hero, onClick);

    /// <summary>The power that the item is worth to the hero.</summary>
    public static decimal GetPower(IItem item, IHero hero) => item is ITalismanItem talisman
        ? hero.CalculateTalismanPowerForCurrentHero(talisman.Stats.Values)
        : hero.CalculatePowerForCurrentHero(((IEquipmentItem)item).Stats.Values);

    /// <summary>Gives each row its difference to the other item, and adds a stub for each stat that only the other has.</summary>
    public static void CompareRows(
        ModelItemList<TavernStatViewModel> rows, IReadOnlyList<TavernStatViewModel>? others, Func<StatType, IReadOnlyStat> createStub)
    {
        rows.RemoveRange([.. rows.Where(row => row.Stub)]);
        StatType[] lacking = [.. (others ?? []).Select(other => other.Type).Except(rows.Select(row => row.Type))];
        rows.AddRange(lacking.Select(type => new TavernStatViewModel(createStub(type), stub: true)));

        foreach (TavernStatViewModel row in rows)
            row.Difference =
                others is null ? 0 : row.Value.Value - (others.FirstOrDefault(other => other.Type == row.Type)?.Value.Value ?? 0);
    }
}

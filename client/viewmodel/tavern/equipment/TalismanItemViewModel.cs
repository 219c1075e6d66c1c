using Brassfold.Cinderlot.Model.Creatures.Hero;
using Brassfold.Cinderlot.Model.Items;
using Brassfold.Cinderlot.Model.Stats;
using Brassfold.Cinderlot.ViewModel.Items;
using Brassfold.Cinderlot.ViewModel.Stats;

namespace Brassfold.Cinderlot.ViewModel.Tavern;

public interface ITalismanItemViewModel : Items.ITalismanItemViewModel, IStatAndPowerItemViewModel;

/// <summary>
/// View-model of a talisman that a hero wears or that the player can select for him. It shows how much power the talisman gives to this
/// hero, and how a selectable talisman differs from the equipped one.
/// </summary>
public sealed class TalismanItemViewModel(ITalismanItem item, IHero hero, Action<IItemViewModel> onClick)
    : Items.TalismanItemViewModel(item), ITalismanItemViewModel, IStatAndPowerItemViewModelInternal, ICellContentLevelViewModel
{
    public event Action? OnDifferenceChanged;

    public decimal Power { get; } = ItemComparison.GetPower(item, hero);
    public decimal PowerDifference { get; private set; }
    public LevelContainer LevelContainer => TalismanItemModel.LevelContainer;
    public StatsContainerViewModel<TavernStatViewModel> Stats { get; } = new(item.Stats.Values, stat => new(stat));
    public override IStatsContainerViewModel StatContainerViewModel => Stats;

    public override void OnClick() => onClick(this);

    public void UpdateDifference(IStatAndPowerItemViewModelInternal? differenceWith)
    {
        ItemComparison.CompareRows(Stats.Stats, differenceWith?.Stats.Stats, type => StatFactory.CreateTalismanStat(type, 0));
        PowerDifference = differenceWith is null ? 0 : Power - differenceWith.Power;
        OnDifferenceChanged?.Invoke();
    }
}

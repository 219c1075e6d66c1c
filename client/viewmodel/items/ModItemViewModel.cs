using Brassfold.Cinderlot.Model.Items;
using Brassfold.Cinderlot.ViewModel.Stats;

namespace Brassfold.Cinderlot.ViewModel.Items;

public interface IModItemViewModel
    : IItemViewModel, ICellContentQuantityViewModel, IStatIntervalViewModelsProvider, IStatViewModelsProvider;

/// <summary>A mod in a cell. Its name depends on its type, not on its key.</summary>
public class ModItemViewModel(IModItem item, Action? onClickAction = null, INewNotificationProvider? provider = null)
    : StackableItemViewModel(item, onClickAction, provider), IModItemViewModel
{
    public override string NameKey { get; } = Helper.GetModNameKey(item.Type);

    public override string DescriptionKey { get; } = Helper.GetItemDescriptionKey(Helper.GetModInfoKey(item.Type));

    public override string IconSpritePath => Helper.GetModItemIconPath(Key);

    public IReadOnlyList<IStatIntervalBaseViewModel> StatIntervals { get; } = StatViewModelFactory.Create(item.StatBonuses.RandomStats);

    public IStatsContainerViewModel StatContainerViewModel { get; } =
        new StatsContainerViewModel<StatViewModel>(item.StatBonuses.Stats, stat => new(stat));
}

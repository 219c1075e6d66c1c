using Brassfold.Cinderlot.Model.Items;
using Brassfold.Cinderlot.ViewModel.Stats;

namespace Brassfold.Cinderlot.ViewModel.Items;

public interface INaniteItemViewModel : IItemViewModel, ICellContentQuantityViewModel, IStatViewModelsProvider
{
    string Group { get; }
}

/// <summary>A type of nanite in a cell. In the list for reforging, the cell also exists if the player has none of these nanites.</summary>
public class NaniteItemViewModel(INaniteItem item, Action? onClickAction = null, INewNotificationProvider? provider = null)
    : ItemViewModel(item, onClickAction, provider), INaniteItemViewModel
{
    public override string IconSpritePath { get; } = Helper.GetInventoryIconPath(item.GraphicsKey);

    public string Group { get; } = item.Group;

    public IReadOnlyModelItem<int> Quantity { get; } = item.Count;

    public bool IsHideZeroQuantity => true;

    public IStatsContainerViewModel StatContainerViewModel { get; } =
        new StatsContainerViewModel<StatViewModel>(item.Stats.Values, stat => new(stat));
}

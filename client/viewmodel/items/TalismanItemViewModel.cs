using Brassfold.Cinderlot.Model.Items;
using Brassfold.Cinderlot.ViewModel.Stats;

namespace Brassfold.Cinderlot.ViewModel.Items;

public interface ITalismanItemViewModel : IItemViewModel, IStatViewModelsProvider
{
    bool IsMaxLevel { get; }
}

/// <summary>A talisman in a cell. Talismans do not stack, so each of them has its own cell.</summary>
public class TalismanItemViewModel(ITalismanItem item, Action? onClickAction = null, INewNotificationProvider? provider = null)
    : ItemViewModel(item, onClickAction, provider), ITalismanItemViewModel
{
    public override string IconSpritePath => Helper.GetInventoryIconPath(TalismanItemModel.GraphicKey);

    public override int GroupId { get; } = Enum.GetValues<TalismanGroup>().GetIndex(item.TalismanGroup);

    public bool IsMaxLevel => TalismanItemModel.LevelContainer.IsMaxLevel;

    public virtual IStatsContainerViewModel StatContainerViewModel =>
        field ??= new StatsContainerViewModel<StatViewModel>(TalismanItemModel, stat => new(stat));

    protected ITalismanItem TalismanItemModel { get; } = item;
}

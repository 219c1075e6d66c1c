using Brassfold.Cinderlot.ViewModel.Shop;
using Brassfold.Cinderlot.ViewModel.Stats;

namespace Brassfold.Cinderlot.View.Shop;

/// <summary>The stats of what an offer holds, and the ranges of those that are not rolled yet. Without any it is gone.</summary>
public sealed class ThingStatsView : Behaviour
{
    private StatsView statsView = null!;

    public void Show(IOfferContentViewModel content)
    {
        // A plan tells what could be made of it; any other item has its own stats.
        object source = content is IItemOfferContentViewModel { Item: var item } and not IStatIntervalViewModelsProvider ? item : content;
        if (source is IStatViewModelsProvider known) statsView.BindBaseStats(known.StatContainerViewModel);
        else statsView.UnbindBaseStats();
        statsView.BindStatIntevals((source as IStatIntervalViewModelsProvider)?.StatIntervals ?? []);
        Owner.SetActive(!statsView.IsEmpty);
    }
}

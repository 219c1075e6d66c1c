using Brassfold.Cinderlot.ViewModel.Shop;
using Brassfold.Cinderlot.ViewModel.Stats;

namespace Brassfold.Cinderlot.View.Shop;

/// <summary>Shows the stats of an offered item, and the ranges of stats that are not determined yet. Hidden if there are none.</summary>
public sealed class ItemStatsView : Behaviour
{
    private StatsView statsView = null!;

    public void Show(IOfferContentViewModel content)
    {
        // Designs, blueprints and new equipment have ranges instead of exact stats. Other items contain their stats, if they have any.
        object source = content is IItemOfferContentViewModel { Item: var item } and not IStatIntervalViewModelsProvider ? item : content;
        if (source is IStatViewModelsProvider known) statsView.BindBaseStats(known.StatContainerViewModel);
        else statsView.UnbindBaseStats();
        statsView.BindStatIntevals((source as IStatIntervalViewModelsProvider)?.StatIntervals ?? []);
        Owner.SetActive(!statsView.IsEmpty);
    }
}

using Brassfold.Cinderlot.ViewModel.Stats;

namespace Brassfold.Cinderlot.View.Tavern;

/// <summary>The stats that a hero has from one source; without any it is hidden.</summary>
public sealed class StatsBlockView : BaseBindableBehaviour
{
    private TextLabel titleText = null!;
    private StatsView stats = null!;

    public void Initialize(string titleKey, IStatsContainerViewModel source)
    {
        Unbind();
        BindText(titleText, titleKey);
        stats.BindBaseStats(source);
        Owner.SetActive(!stats.IsEmpty);
    }
}

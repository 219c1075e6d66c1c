using Brassfold.Cinderlot.ViewModel.Stats;

namespace Brassfold.Cinderlot.View.Tavern;

/// <summary>Lists the stats that a hero gets from one source, such as equipment or talismans. Hidden if there are none.</summary>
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

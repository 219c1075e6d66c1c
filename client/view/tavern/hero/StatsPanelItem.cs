using Brassfold.Cinderlot.ViewModel.Tavern;

namespace Brassfold.Cinderlot.View.Tavern;

/// <summary>Shows a stat in the window about a hero.</summary>
public sealed class StatsPanelItem : BaseBindableBehaviour
{
    private TextLabel statIconLabel = null!;
    private TextLabel statTypeLabel = null!;
    private TextLabel valueLabel = null!;
    private ValueChangeView valueChangeView = null!;

    public ValueChangeView ValueChangeView => valueChangeView;

    public void Startup(IHeroStatViewModel stat)
    {
        Unbind();
        Bind(stat.IconStringRepresentation, icon => statIconLabel.Text = icon);
        Bind(stat.StatTypeLabel, name => statTypeLabel.Text = name);
        Bind(stat.StatValue, value => valueLabel.Text = value);
        valueChangeView.Startup(stat.Difference);
    }
}

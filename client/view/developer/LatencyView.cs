using Brassfold.Cinderlot.Model.Client;

namespace Brassfold.Cinderlot.View;

/// <summary>Shows the latest statistics of the connection.</summary>
public sealed class LatencyView : BaseBindableBehaviour
{
    private TextLabel text = null!;

    [Inject]
    public void Initialize(IClient client)
    {
        client.OnStatisticsChanged += Show;
        OnUnbind(() => client.OnStatisticsChanged -= Show);
    }

    private void Show(object statistics) => text.Text = $"{statistics}";
}

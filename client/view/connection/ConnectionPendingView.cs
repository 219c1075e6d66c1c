namespace Brassfold.Cinderlot.View;

/// <summary>Covers the game while it reconnects.</summary>
public sealed class ConnectionPendingView : DefaultView
{
    [Inject]
    public void Initialize(IConnectionPendingViewModel viewModel) => base.Initialize(viewModel);
}

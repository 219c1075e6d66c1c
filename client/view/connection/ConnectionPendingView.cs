namespace Brassfold.Cinderlot.View;

/// <summary>Covers the game while the client reconnects to the server.</summary>
public sealed class ConnectionPendingView : DefaultView
{
    [Inject]
    public void Initialize(IConnectionPendingViewModel viewModel) => base.Initialize(viewModel);
}

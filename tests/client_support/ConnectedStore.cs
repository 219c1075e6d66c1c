using Brassfold.Cinderlot.Model.Shop;

namespace Brassfold.Cinderlot.Tests.Play;

/// <summary>A store that would take real money, so that its offers are advertised.</summary>
public sealed class ConnectedStore : IStore
{
    public static Installer Installer { get; } = Installer.Of(game => game.BindInstance<IStore>(new ConnectedStore()));

    public bool IsConnected => true;
}

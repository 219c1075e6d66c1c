using Brassfold.Cinderlot.Model.Developer;
using Brassfold.Cinderlot.Model.Shop;

namespace Brassfold.Cinderlot.Tests.Play;

/// <summary>Connects the trial store, so that what costs real money is advertised.</summary>
public static class ConnectedStore
{
    public static Installer Installer { get; } = Installer.Of(game => game.Bind<IStore, TrialStore>());

    /// <summary>A game in which it also delivers, as its host has the developers' tools.</summary>
    public static TestClient Play(Action<Seed> seed, IStuff? world = null, bool withScreens = false, params Installer[] installers) =>
        new TestHost(world, settings => settings.DeveloperTools = true) { WithScreens = withScreens }
            .AddClient([Installer, .. installers]).LogIn(seed);
}

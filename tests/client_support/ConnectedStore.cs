using Brassfold.Cinderlot.Model.Developer;
using Brassfold.Cinderlot.Model.Shop;

namespace Brassfold.Cinderlot.Tests.Play;

/// <summary>Connects the test store, so that the game advertises offers for real money.</summary>
public static class ConnectedStore
{
    // Each game needs its own installer, because an installer collects its bindings and the tests run in parallel.
    public static Installer Installer => Installer.Of(game => game.Bind<IStore, TrialStore>());

    /// <summary>
    /// Starts a game in which the player can buy offers for real money without paying. This needs a host with developer tools.
    /// </summary>
    public static TestClient Play(Action<Seed> seed, IStuff? world = null, bool withScreens = false, params Installer[] installers) =>
        new TestHost(world, settings => settings.DeveloperTools = true) { WithScreens = withScreens }
            .AddClient([Installer, .. installers]).LogIn(seed);
}

/*
 * Binds the arena's models to their contracts; ArenaModel and the shop each get a public and an
 * internal one.
 */
using Brassfold.Cinderlot.Model.Arena;
using Brassfold.Cinderlot.Model.Leaderboard;

namespace Brassfold.Cinderlot.Model.Installers;

public sealed partial class GameModelInstaller
{
    private void InstallArena()
    {
        Bind<ArenaModel>().As<IArenaModel>().As<IArenaModelInternal>();
        // Plain Shop would mean the Brassfold.Cinderlot.Model.Shop namespace here, so the class
        // needs its qualifier.
        Bind<Arena.Shop>().As<IShop>().As<IShopInternal>();
        Bind<PvPEnergyRegenModel>().AsAllContracts();
        Bind<InputPlayerNameModel>().AsAllContracts();
        Bind<LeaderboardModel>().AsAllContracts();
    }
}

using Brassfold.Cinderlot.Model.LootSync;

namespace Brassfold.Cinderlot.Model.Installers;

public sealed partial class GameModelInstaller
{
    private void InstallLoot() => Bind<LootSyncModel>().AsAllContracts();
}

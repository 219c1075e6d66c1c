using Brassfold.Cinderlot.Model.Avanpost;

namespace Brassfold.Cinderlot.Model.Installers;

public sealed partial class GameModelInstaller
{
    private void InstallAvanpost()
    {
        Bind<AvanpostModel>().AsAllContracts();
        Bind<NpcWindowModel>().AsAllContracts();
    }
}

using Brassfold.Cinderlot.Model.Map;

namespace Brassfold.Cinderlot.Model.Installers;

public sealed partial class GameModelInstaller
{
    private void InstallMap()
    {
        Bind<MapModel>().AsAllContracts();
        Bind<LocationsModel>().AsAllContracts();
    }
}

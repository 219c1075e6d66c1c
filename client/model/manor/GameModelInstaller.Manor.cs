using Brassfold.Cinderlot.Model.Manor;

namespace Brassfold.Cinderlot.Model.Installers;

public sealed partial class GameModelInstaller
{
    private void InstallManor() => Bind<ManorModel>().AsAllContracts();
}

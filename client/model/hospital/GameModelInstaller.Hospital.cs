using Brassfold.Cinderlot.Model.Hospital;

namespace Brassfold.Cinderlot.Model.Installers;

public sealed partial class GameModelInstaller
{
    private void InstallHospital() => Bind<HospitalModel>().AsAllContracts();
}

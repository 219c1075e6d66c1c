/*
 * Registers the hospital's two view-models in the container, each under all of its contracts.
 */
using Brassfold.Cinderlot.ViewModel.Hospital;

namespace Brassfold.Cinderlot.ViewModel;

public sealed partial class GameViewModelInstaller
{
    private void InstallHospital()
    {
        Bind<HospitalViewModel>().AsAllContracts();
        Bind<HospitalConfirmViewModel>().AsAllContracts();
    }
}

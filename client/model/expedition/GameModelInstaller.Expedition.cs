/*
 * Registers the garage, the car name input and the handler of returning cars in the container.
 */
using Brassfold.Cinderlot.Model.Expedition;

namespace Brassfold.Cinderlot.Model.Installers;

public sealed partial class GameModelInstaller
{
    private void InstallExpedition()
    {
        Bind<GarageModel>().AsAllContracts();
        Bind<InputCarNameInfo>().AsAllContracts();
        Bind<CarReturnHandler>().AsSelf();
    }
}

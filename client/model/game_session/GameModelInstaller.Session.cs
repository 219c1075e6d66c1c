using Brassfold.Cinderlot.Model.Client;

namespace Brassfold.Cinderlot.Model.Installers;

public sealed partial class GameModelInstaller
{
    private void InstallSession()
    {
        Bind<Client.Client>().AsAllContracts();
        Bind<ClientSessionFactory>().AsAllContracts();
        Bind<ClientSessionTimersManager>().AsAllContracts();
        Bind<ClientSettingsStorage>().AsAllContracts();
    }
}

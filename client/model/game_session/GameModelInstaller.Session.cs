using Brassfold.Cinderlot.Model.Client;
using Brassfold.Cinderlot.Model.Loading;
using Brassfold.Common.Model.Loading;

namespace Brassfold.Cinderlot.Model.Installers;

public sealed partial class GameModelInstaller
{
    private void InstallSession()
    {
        Bind<Client.Client>().AsAllContracts();
        Bind<ClientSessionFactory>().AsAllContracts();
        Bind<ClientSessionTimersManager>().AsAllContracts();
        Bind<PingStatisticsModel>().AsAllContracts();
        Bind<RegistrationObserver>().AsSelf().AtStart();

        Bind<Storage>().AsAllContracts();
        Bind<ClientSettingsStorage>().AsAllContracts();
        Bind<LoadingProgressModel>().AsAllContracts();
        Bind<TaskProvider>().AsSelf();
        Bind<IGameLoader, GameLoader>();
        Bind<GameLoadStateManager>().AsAllContracts().AtStart();
        Bind<MaintenanceWatch>().AsAllContracts();
        Bind<ILoadingObserver, LoadingObserver>().AtStart();
    }
}

using Brassfold.Common.Model.Settings;

namespace Brassfold.Common.Model;

public sealed partial class CommonModelInstaller
{
    private void InstallConnection()
    {
        Bind<ClientSettings>().AsSelf();
        Bind<ZelkorLightSettings>().AsSelf();
        Bind<Settings.Settings>().AsAllContracts();
        Bind<IApplicationPauseHandler, ApplicationPauseHandler>();
    }
}

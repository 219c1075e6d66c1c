using Brassfold.Common.Model.Account;
using Brassfold.Common.Model.Connection;
using Brassfold.Common.Model.Logging;
using Brassfold.Common.Model.Settings;

namespace Brassfold.Common.Model;

public sealed partial class CommonModelInstaller
{
    private void InstallConnection()
    {
        Bind<ClientSettings>().AsSelf();
        Bind<ZelkorLightSettings>().AsSelf();
        Bind<GamePage>().AsSelf();
        Bind<Settings.Settings>().AsAllContracts();
        Bind<IApplicationPauseHandler, ApplicationPauseHandler>();
        Bind<EndpointDirectory>().AsSelf();
        Bind<IConnectionManager, ConnectionManager>();
        Bind<IConnectionExceptionHolder, ConnectionExceptionHolder>();

        Bind<IExceptionHandler, ExceptionHandler>();
        Bind<LogHandler>().AsSelf().AtStart();
        Bind<BugReportModel>().AsAllContracts().AtStart();
        Bind<IAccountManager, AccountManager>();
        Bind<ILoginModel, LoginModel>();
        Bind<PrivacyPolicyModel>().AsAllContracts();
        Bind<AppleLogin>().AsAllContracts();
        Bind<PlayServiceLogin>().AsAllContracts();
        Bind<FacebookLogin>().AsAllContracts();
    }
}

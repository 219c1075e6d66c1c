/*
 * Registers the view-models of the connection, login and privacy screens.
 */
namespace Brassfold.Cinderlot.ViewModel;

public sealed partial class GameViewModelInstaller
{
    private void InstallConnection()
    {
        Bind<BugReportViewModel>().AsAllContracts();
        Bind<ConnectionLostViewModel>().AsAllContracts();
        Bind<ConnectionPendingViewModel>().AsAllContracts();
        Bind<LoginViewModel>().AsAllContracts();
        // Also registered as itself, so that other classes can request the concrete type.
        Bind<NewKeyViewModel>().AsSelf().AsAllContracts();
        Bind<PrivacyPolicyViewModel>().AsAllContracts();
    }
}

/*
 * Registers the view-models of the settings, rate-us and promo code windows, each under all its
 * contracts, as one step of the installer.
 */
using Brassfold.Cinderlot.ViewModel.Promocode;
using Brassfold.Cinderlot.ViewModel.RateUs;
using Brassfold.Cinderlot.ViewModel.Settings;

namespace Brassfold.Cinderlot.ViewModel;

public sealed partial class GameViewModelInstaller
{
    private void InstallSettings()
    {
        Bind<SettingsViewModel>().AsAllContracts();
        Bind<RateUsWindowViewModel>().AsAllContracts();
        Bind<PromocodeViewModel>().AsAllContracts();
    }
}

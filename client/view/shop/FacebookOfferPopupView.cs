using Brassfold.Cinderlot.ViewModel.Settings;

namespace Brassfold.Cinderlot.View.Shop;

/// <summary>
/// Offers a reward for linking an account. If the player ticks the box before he closes the window, it no longer opens automatically.
/// </summary>
/// <remarks>At present, the game never opens this window, because the offer is disabled for all players.</remarks>
public sealed class FacebookOfferPopupView : DefaultAnimatedView
{
    private TextLabel headerText = null!;
    private CellContentView cellTemplate = null!;
    private Toggle dontShowAgainToggle = null!;
    private AdvancedButton closeButton = null!;
    private ButtonInfo loginButton = null!;

    [Inject]
    public void Initialize(IFacebookConnectPopupViewModel viewModel)
    {
        base.Initialize(viewModel);
        BindText(headerText, "settings_fbconnect_get_bonus");
        BindButton(loginButton, "settings_fbconnect_login", viewModel.Login);
        dontShowAgainToggle.Owner.GetOrAdd<AdvancedButton>().Setup(SoundManager);
        closeButton.Setup(() => viewModel.Close(dontShowAgainToggle.IsOn), SoundManager);
        Bind(viewModel.Content, cellTemplate.ShowOnly);
    }
}

namespace Brassfold.Cinderlot.View;

/// <summary>
/// Lets the player log in as a guest or with one of two sign-in keys. Each key is stored in a file and identifies the player's account.
/// </summary>
public sealed class LoginRegisterWindowView : DefaultAnimatedView
{
    private TextLabel headerLabel = null!;
    private ButtonInfo buttonGPGS = null!;
    private ButtonInfo buttonFacebook = null!;
    private ButtonInfo buttonGuest = null!;
    private CanvasGroup canvasGroup = null!;

    protected override bool AnimateWithScale => false;

    [Inject]
    public void Initialize(ILoginViewModel viewModel)
    {
        base.Initialize(viewModel);
        BindText(headerLabel, "login_label_connect_with");
        BindButton(buttonGPGS, "social_googleplay_login", viewModel.LoginGPGS);
        BindButton(buttonFacebook, "social_fb_login", viewModel.LoginFB);
        BindButton(buttonGuest, "button_login_guest", viewModel.LoginGuest);
    }

    protected override void SetInteractive(bool value)
    {
        base.SetInteractive(value);
        canvasGroup.Interactable = value;
    }
}

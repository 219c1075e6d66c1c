namespace Brassfold.Cinderlot.View;

/// <summary>Asks the player how to continue after a login with a key that belongs to no town yet.</summary>
public sealed class NewKeyView : DefaultAnimatedView
{
    private TextLabel title = null!;
    private TextLabel message = null!;
    private ButtonInfo lastTownButton = null!;
    private ButtonInfo loginButton = null!;
    private ButtonInfo closeButton = null!;

    protected override bool AnimateWithScale => false;

    [Inject]
    public void Initialize(INewKeyViewModel viewModel)
    {
        base.Initialize(viewModel);
        BindText(title, "login_new_key_title");
        BindLocalized(
            () => message.Text = Localization.GetText(viewModel.CanOpenLastTown.Value ? "login_new_key_lock" : "login_new_key_text"),
            viewModel.CanOpenLastTown);
        BindButton(lastTownButton, "login_new_key_last", viewModel.OpenLastTown);
        BindButton(closeButton, "back", viewModel.Close);
        Bind(viewModel.CanOpenLastTown, lastTownButton.ObjectActive);

        loginButton.Setup(viewModel.Login, SoundManager);
        BindText(loginButton.Label, viewModel.LoginText);
    }
}

/*
 * Connects a dialog with three buttons to its view model. CanOpenLastAccount selects the message
 * and also decides whether the button for the last account is shown, so the two must keep using
 * the same value.
 */
namespace Brassfold.Cinderlot.View;

/// <summary>Asks the player how to continue if the player's sign-in key does not belong to any account yet.</summary>
public sealed class NewKeyView : DefaultAnimatedView
{
    private TextLabel title = null!;
    private TextLabel message = null!;
    private ButtonInfo lastTownButton = null!;
    private ButtonInfo loginButton = null!;
    private ButtonInfo closeButton = null!;

    protected override bool AnimateWithScale => false;

    [Inject]
    public void Initialize(NewKeyViewModel viewModel)
    {
        base.Initialize(viewModel);
        BindText(title, "login_new_key_title");
        BindLocalized(
            () => message.Text = Localization.GetText(viewModel.CanOpenLastAccount.Value ? "login_new_key_lock" : "login_new_key_text"),
            viewModel.CanOpenLastAccount);
        BindButton(lastTownButton, "login_new_key_last", viewModel.OpenLastAccount);
        BindButton(closeButton, "back", viewModel.Close);
        Bind(viewModel.CanOpenLastAccount, lastTownButton.ObjectActive);

        // This button is set up by hand because its label follows LoginText from the view model
        // instead of a fixed localization key.
        loginButton.Setup(viewModel.Login, SoundManager);
        BindText(loginButton.Label, viewModel.LoginText);
    }
}

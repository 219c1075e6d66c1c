namespace Brassfold.Common.View.Fsm;

/// <summary>
/// The window for messages that the player can accept or decline. If declining is impossible, only the accept button is visible.
/// </summary>
public class DialogueView : MessageView
{
    /// <summary>The text key of the accept button in all messages that offer to play a video.</summary>
    private const string WatchKey = "buyout_yes";

    private ButtonInfo declineButton = null!;

    /// <summary>Replaces the accept button if the player loses something permanently by accepting. Null if the layout has none.</summary>
    private ButtonInfo? finalButton = null;

    /// <summary>The button that replaces the accept button if accepting starts a video. Null if the layout has none.</summary>
    private ButtonInfo? filmButton = null;

    protected override bool HasAccept => base.HasAccept && Substitute is null;

    private ButtonInfo? Substitute =>
        ((IDialogueViewModel)ViewModel).IsFinal.Value ? finalButton : ViewModel.AcceptButtonText.Value == WatchKey ? filmButton : null;

    [Inject]
    public void Initialize(IDialogueViewModel viewModel) => ViewModel = viewModel;

    protected override void OnStarted()
    {
        var viewModel = (IDialogueViewModel)ViewModel;
        declineButton.Setup(viewModel.Decline, SoundManager, viewModel.ButtonSounds);
        BindText(declineButton.Label, viewModel.DeclineButtonText);
        Bind(viewModel.CanDecline, canDecline =>
        {
            declineButton.SetInteractable(canDecline);
            declineButton.ObjectActive(canDecline);
        });
        if (finalButton is not null) SetupAccept(finalButton);
        if (filmButton is not null) SetupAccept(filmButton);
        BindWithoutArgument(viewModel.IsFinal, ShowAccept);
        base.OnStarted();
    }

    protected override void ShowAccept()
    {
        base.ShowAccept();
        finalButton?.ObjectActive(Substitute == finalButton);
        filmButton?.ObjectActive(Substitute == filmButton);
    }
}

namespace Brassfold.Common.View.Fsm;

/// <summary>The window of every question with two buttons.</summary>
public sealed class DialogueView : MessageView
{
    private ButtonInfo declineButton = null!;

    [Inject]
    public void Initialize(IDialogueViewModel viewModel)
    {
        ViewModel = viewModel;
        declineButton.Setup(viewModel.Decline, SoundManager, viewModel.ButtonSounds);
        BindText(declineButton.Label, viewModel.DeclineButtonText);
        Bind(viewModel.CanDecline, declineButton.SetInteractable);
    }
}

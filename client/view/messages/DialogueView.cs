namespace Brassfold.Common.View.Fsm;

/// <summary>The window of every question with two buttons; where there is nothing to decline, one is left.</summary>
public class DialogueView : MessageView
{
    private ButtonInfo declineButton = null!;

    /// <summary>Takes the place of the accept button when accepting destroys something.</summary>
    private ButtonInfo? finalButton = null;

    protected override bool HasAccept => base.HasAccept && !(finalButton is not null && ((IDialogueViewModel)ViewModel).IsFinal.Value);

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
        base.OnStarted();
        if (finalButton is null) return;

        SetupAccept(finalButton);
        Bind(viewModel.IsFinal, isFinal =>
        {
            finalButton.ObjectActive(isFinal);
            ShowAccept();
        });
    }
}

namespace Brassfold.Common.View.Fsm;

/// <summary>The window for messages that the player can only confirm. Some messages have no button.</summary>
public class MessageView : DefaultAnimatedView
{
    private TextLabel title = null!;
    private TextLabel message = null!;
    private ButtonInfo acceptButton = null!;

    /// <summary>The row of the button. It is hidden if the message has no button, so that it takes no space.</summary>
    private SceneObject? buttons = null;

    [SetByCode]
    protected IMessageViewModel ViewModel { get; set; } = null!;

    /// <summary>Whether the message has a button. This is the case if the message contains a text for the button.</summary>
    protected virtual bool HasAccept => !string.IsNullOrEmpty(ViewModel.AcceptButtonText.Value);

    [Inject]
    public void Initialize(IMessageViewModel viewModel) => ViewModel = viewModel;

    protected override void OnStarted()
    {
        Initialize((IInteractableViewModel)ViewModel);
        SetupAccept(acceptButton);
        BindWithoutArgument(ViewModel.AcceptButtonText, ShowAccept);
        BindText(title, ViewModel.TitleKey);
        BindLocalized(() => message.Text = Localization.GetMessage(ViewModel), ViewModel.MessageKey);
        base.OnStarted();
    }

    protected void SetupAccept(ButtonInfo button)
    {
        button.Setup(ViewModel.Accept, SoundManager, ViewModel.ButtonSounds);
        BindText(button.Label, ViewModel.AcceptButtonText);
        Bind(ViewModel.CanAccept, button.SetInteractable);
    }

    protected virtual void ShowAccept()
    {
        acceptButton.ObjectActive(HasAccept);
        buttons?.SetActive(HasAccept);
    }

    /// <summary>
    /// Applies the changes of the message only while the window is on top. While it closes, the view-model may already contain the text of
    /// the next message.
    /// </summary>
    protected override void OnLateFrame()
    {
        if (IsInteractive) base.OnLateFrame();
    }
}

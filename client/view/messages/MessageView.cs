namespace Brassfold.Common.View.Fsm;

/// <summary>The window of every message with one button.</summary>
public class MessageView : DefaultAnimatedView
{
    private TextLabel title = null!;
    private TextLabel message = null!;
    private ButtonInfo acceptButton = null!;

    /// <summary>The row of a message's only button: without one it takes no room either.</summary>
    private SceneObject? buttons = null;

    [SetByCode]
    protected IMessageViewModel ViewModel { get; set; } = null!;

    /// <summary>A message that leads nowhere gives its button no words.</summary>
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

    /// <summary>All messages share one content: a window that is closing keeps the text with which it was open.</summary>
    protected override void OnLateFrame()
    {
        if (IsInteractive) base.OnLateFrame();
    }
}

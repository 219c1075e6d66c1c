namespace Brassfold.Common.ViewModel.Fsm;

public interface IMessageViewModel : IInteractableViewModel
{
    IReadOnlyModelItem<string> TitleKey { get; }
    IReadOnlyModelItem<string> MessageKey { get; }
    object[]? ArgsForText { get; }
    string[]? LocaleArgsForText { get; }
    IReadOnlyModelItem<string> AcceptButtonText { get; }
    IReadOnlyModelItem<string> DeclineButtonText { get; }
    IReadOnlyModelItem<bool> CanAccept { get; }
    IButtonStateSounds ButtonSounds { get; }

    void Accept();
}

public interface IDialogueViewModel : IMessageViewModel
{
    IReadOnlyModelItem<bool> CanDecline { get; }
    IReadOnlyModelItem<bool> IsFinal { get; }

    void Decline();
}

/// <summary>
/// Base class for message windows. They show the current message while a <typeparamref name="TState"/> is open. Their buttons do nothing
/// while another window covers them.
/// </summary>
public abstract class MessageViewModelBase<TState>(
    IReadOnlyNestedStateMachine windows, IReadOnlyMessageInfo message, ReadingTime reading, Action accept, Action decline)
    : NestedStateMachineViewModel<TState>(windows), IDialogueViewModel
{
    public IReadOnlyModelItem<string> TitleKey => message.TitleKey;

    public IReadOnlyModelItem<string> MessageKey => message.TextKey;

    public object[]? ArgsForText => message.ArgsForText;

    public string[]? LocaleArgsForText => message.LocaleArgsForText;

    public IReadOnlyModelItem<string> AcceptButtonText => message.AcceptButtonText;

    public IReadOnlyModelItem<string> DeclineButtonText => message.DeclineButtonText;

    public IReadOnlyModelItem<bool> CanAccept => message.CanAccept;

    public IReadOnlyModelItem<bool> CanDecline => message.CanDecline;

    public IReadOnlyModelItem<bool> IsFinal => message.IsFinal;

    public IButtonStateSounds ButtonSounds => message.ButtonSounds;

    public void Accept() => Answer(accept);

    public void Decline() => Answer(decline);

    protected override void Enter() => reading.Begin();

    private void Answer(Action answer)
    {
        if (this.TakesInput() && reading.TryAnswer(IsFinal.Value)) answer();
    }
}

/// <summary>View-model of the message window with one button.</summary>
public sealed class MessageViewModel(IReadOnlyNestedStateMachine windows, IMessage message, ReadingTime reading)
    : MessageViewModelBase<IMessageStateExact>(windows, message, reading, message.Accept, message.Decline);

/// <summary>View-model of the message window with two buttons.</summary>
public sealed class DialogueViewModel(IReadOnlyNestedStateMachine windows, IMessage message, ReadingTime reading)
    : MessageViewModelBase<IDialogueStateExact>(windows, message, reading, message.Accept, message.Decline);

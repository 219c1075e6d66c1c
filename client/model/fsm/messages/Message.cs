namespace Brassfold.Common.Model.Fsm;

public interface IMessage : IReadOnlyMessageInfo
{
    void Accept();
    void Decline();
}

/// <summary>Turns the buttons of the message window into events for whichever message is open.</summary>
public sealed class Message(IMessageInfo info, INestedStateMachine windows) : MessageInfoReader(info), IMessage
{
    public void Accept() => windows.Event(MessageStateBase.Accept);

    public void Decline() => windows.Event(DialogueState.Decline);
}

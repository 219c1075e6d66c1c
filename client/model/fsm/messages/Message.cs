namespace Brassfold.Common.Model.Fsm;

public interface IMessage : IReadOnlyMessageInfo
{
    void Accept();
    void Decline();
}

/// <summary>Raises an event for the open message when the player presses one of its buttons.</summary>
public sealed class Message(IMessageInfo info, INestedStateMachine windows) : MessageInfoReader(info), IMessage
{
    public void Accept() => windows.Event(MessageStateBase.Accept);

    public void Decline() => windows.Event(DialogueState.Decline);
}

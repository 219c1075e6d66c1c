namespace Brassfold.Common.Model.Fsm;

/// <summary>Marks the states that the window with one button shows.</summary>
public interface IMessageStateExact : IState;

/// <summary>A message with one button.</summary>
public abstract class MessageState(IMessageInfo messageInfo) : MessageStateBase(messageInfo), IMessageStateExact;

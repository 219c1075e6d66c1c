namespace Brassfold.Common.Model.Fsm;

/// <summary>Marks the states that open the message window with one button.</summary>
public interface IMessageStateExact : IState;

/// <summary>A message with at most one button.</summary>
public abstract class MessageState(IMessageInfo messageInfo) : MessageStateBase(messageInfo), IMessageStateExact;

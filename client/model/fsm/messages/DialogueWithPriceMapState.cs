using Brassfold.Cinderlot.Model.Fsm;

namespace Brassfold.Common.Model.Fsm;

public interface IDialogueWithPriceMapState : INestedState;

/// <summary>A paid question on the map, where no shop is near.</summary>
public abstract class DialogueWithPriceMapState(IMessageWithPriceInfo messageInfo)
    : DialogueWithPriceState(messageInfo), IDialogueWithPriceMapState;

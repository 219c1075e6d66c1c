using Brassfold.Cinderlot.Model.Tavern;

namespace Brassfold.Cinderlot.Model.Fsm.Tavern;

public interface IAddExtraCapacityDialogueState : INestedState;

/// <summary>
/// The window in which the player buys room for more heroes. It opens from the list of heroes or from the list of recruits.
/// </summary>
public sealed class AddExtraTavernCapacityDialog(ITavernModel tavern, IMessageWithPriceInfo messageInfo)
    : DialogueWithPriceDowntownState(messageInfo), IAddExtraCapacityDialogueState
{
    private Type backState = typeof(TavernEntryState);

    protected override ITransition<IState> CloseTransition => new Transition(backState);

    public override Type GetPendingStateType() => backState;

    public override void OnEnter(Args? args)
    {
        backState = (args as BackStateLayerArgs)?.BackState
            ?? throw new ArgumentException("You must enter in [AddExtraTavernCapacityDialog] with BackStateLayerArgs");
        MessageInfo.Show("bar_expand_label_main", "bar_expand_text");
        base.OnEnter(args);
    }

    protected override void OnAccept() => tavern.PurchaseTavernCapacity();
}

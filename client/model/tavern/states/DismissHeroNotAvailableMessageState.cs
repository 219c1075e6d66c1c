namespace Brassfold.Cinderlot.Model.Fsm.Tavern;

/// <summary>Tells the player that he must keep a whole squad.</summary>
public sealed class DismissHeroNotAvailableMessageState(IMessageInfo messageInfo) : MessageState(messageInfo)
{
    protected override ITransition<IState> AcceptTransition => new Transition<TavernEntryState>();

    public override void OnEnter(Args? args)
    {
        base.OnEnter(args);
        MessageInfo.Show("general_info", "bar_charinfo_mercfire_text", canDecline: false);
    }
}

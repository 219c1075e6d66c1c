using Brassfold.Cinderlot.Model.Tavern;

namespace Brassfold.Cinderlot.Model.Fsm.Tavern;

/// <summary>Asks whether the current hero is really to go.</summary>
public sealed class DismissHeroDialogState(IMessageInfo messageInfo, ITavernModel tavern) : DialogueState(messageInfo)
{
    protected override ITransition<IState> AcceptTransition => new Transition<TavernEntryState>();
    protected override ITransition<IState> DeclineTransition => new Transition<TavernEntryState>();
    protected override string AcceptTextKey => "dismiss_button_accept";
    protected override string DeclineTextKey => "dismiss_button_decline";
    protected override bool IsFinal => true;

    public override void OnEnter(Args? args)
    {
        MessageInfo.Show("dismiss", "confirmation_dismiss_hero");
        base.OnEnter(args);
    }

    protected override void OnAccept() => tavern.DismissHero();
}

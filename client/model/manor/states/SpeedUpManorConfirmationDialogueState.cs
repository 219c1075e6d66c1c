using Brassfold.Cinderlot.Model.Manor;

namespace Brassfold.Cinderlot.Model.Fsm.Manor;

/// <summary>Asks whether the player wants to watch a video for faster production.</summary>
public sealed class SpeedUpManorConfirmationDialogueState(IMessageInfo messageInfo, IManorModel manor) : DialogueState(messageInfo)
{
    protected override ITransition<IState> AcceptTransition => new Transition<ManorEntryState>();
    protected override ITransition<IState> DeclineTransition => new Transition<ManorEntryState>();
    protected override string AcceptTextKey => "buyout_yes";
    protected override string DeclineTextKey => "general_no";

    public override void OnEnter(Args? args)
    {
        base.OnEnter(args);
        MessageInfo.SetArgsForText(manor.AdsSpeedUpAmount * 100, manor.AdsSpeedUpTime);
        MessageInfo.Show("general_label_confirmation", "manor_ad_watch_confirm");
    }

    protected override void OnAccept() => manor.SpeedUpManorByAds();
}

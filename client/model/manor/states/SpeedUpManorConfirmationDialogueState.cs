using Brassfold.Cinderlot.Model.Manor;

namespace Brassfold.Cinderlot.Model.Fsm.Manor;

/// <summary>Asks for confirmation before the player watches a video for faster production.</summary>
public sealed class SpeedUpManorConfirmationDialogueState(IMessageInfo messageInfo, IManorModel manor)
    : QuestionState<ManorEntryState, ManorEntryState>(
        messageInfo, "general_label_confirmation", "manor_ad_watch_confirm", "buyout_yes", "general_no")
{
    public override void OnEnter(Args? args)
    {
        // Rounded, because 0.3 would otherwise be shown as "30.000002%".
        MessageInfo.SetArgsForText(MathF.Round(manor.AdsSpeedUpAmount * 100, 2), manor.AdsSpeedUpTime);
        base.OnEnter(args);
    }

    protected override void OnAccept() => manor.SpeedUpManorByAds();
}

namespace Brassfold.Cinderlot.Model.Fsm;

/// <summary>A model that gives the player new offers or new recruits if he watches a video.</summary>
public interface IConfirmAds
{
    void ShowRefreshAd();
    void SendAdsDecline();
}

/// <summary>Asks for confirmation before the player watches a video for new offers or new recruits.</summary>
public abstract class BaseConfirmationAds(IMessageInfo messageInfo, IConfirmAds model) : DialogueState(messageInfo)
{
    private Transition? closeTransition;

    protected abstract string MessageKey { get; }

    protected override ITransition<IState>? AcceptTransition => closeTransition;

    protected override ITransition<IState>? DeclineTransition => closeTransition;

    protected override string AcceptTextKey => "buyout_yes";

    protected override string DeclineTextKey => "general_no";

    public override Type GetPendingStateType() => closeTransition?.ToState ?? GetType();

    public override void OnEnter(Args? args)
    {
        base.OnEnter(args);
        closeTransition = args is BackStateLayerArgs back
            ? new Transition(back.BackState)
            : throw new ArgumentException("You must enter in [ConfirmationAds] with BackStateLayerArgs");
        MessageInfo.Show("general_label_confirmation", MessageKey);
    }

    protected override void OnAccept() => model.ShowRefreshAd();

    protected override void OnDecline() => model.SendAdsDecline();
}

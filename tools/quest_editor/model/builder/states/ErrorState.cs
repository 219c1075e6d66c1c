namespace Brassfold.Cinderlot.Model.Quests.Builder;

/// <summary>Tells the designer what could not be done, then returns to his screen.</summary>
public sealed class ErrorState(IMessageInfo messageInfo) : MessageState(messageInfo)
{
    private Transition<IState>? acceptTransition;

    protected override ITransition<IState>? AcceptTransition => acceptTransition;

    public override void OnEnter(Args? args)
    {
        base.OnEnter(args);
        if (args is not ErrorArgs error) return;

        acceptTransition = new Transition<IState>(error.BackState);

        // It names what the designer has written, which may hold tags.
        MessageInfo.Show("Error", TextLabel.AsTyped(error.Message), canDecline: false);
    }
}

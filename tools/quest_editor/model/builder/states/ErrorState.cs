namespace Brassfold.Cinderlot.Model.Quests.Builder;

/// <summary>Shows an error message and then returns to the previous screen.</summary>
public sealed class ErrorState(IMessageInfo messageInfo) : MessageState(messageInfo)
{
    private Transition<IState>? acceptTransition;

    protected override ITransition<IState>? AcceptTransition => acceptTransition;

    public override void OnEnter(Args? args)
    {
        base.OnEnter(args);
        if (args is not ErrorArgs error) return;

        acceptTransition = new Transition<IState>(error.BackState);

        // The message can quote names that contain markup characters, so it is shown as plain text.
        MessageInfo.Show("Error", TextLabel.AsTyped(error.Message), canDecline: false);
    }
}

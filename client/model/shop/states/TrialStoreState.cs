namespace Brassfold.Cinderlot.Model.Fsm.Shop;

/// <summary>An event that opens the question whether the player wants to buy an offer in the trial store.</summary>
/// <param name="nameKey">The key of the offer's name.</param>
/// <param name="buy">Called if the player accepts.</param>
public sealed class TrialStoreQuestion(string nameKey, Action buy) : EventArgs("trialstore_ask")
{
    public string NameKey => nameKey;

    public Action Buy => buy;

    /// <summary>Returns a transition to the window with this question.</summary>
    /// <param name="backState">The state that follows, whether the player accepts or not.</param>
    /// <param name="pendingState">The state after a reconnect, because the login replaces all offers.</param>
    internal ITransition<IState> Open(Type backState, Type pendingState) =>
        new Transition<TrialStoreState, TrialStoreArgs>(new(this, backState, pendingState));
}

public sealed class TrialStoreArgs(TrialStoreQuestion question, Type backState, Type pendingState)
    : BackStateLayerArgs(backState, LayerArgs.Top)
{
    public TrialStoreQuestion Question => question;

    public Type PendingState => pendingState;
}

/// <summary>Asks for confirmation before the player buys an offer in the trial store. A real store would open its own window.</summary>
public sealed class TrialStoreState(IMessageInfo messageInfo) : DialogueState(messageInfo)
{
    private TrialStoreArgs? arguments;

    protected override ITransition<IState>? AcceptTransition => DeclineTransition;

    protected override ITransition<IState>? DeclineTransition => arguments is null ? null : new Transition(arguments.BackState);

    protected override string AcceptTextKey => "general_buy";

    protected override string DeclineTextKey => "question_not_now";

    public override Type GetPendingStateType() => arguments?.PendingState ?? GetType();

    public override void OnEnter(Args? args)
    {
        base.OnEnter(args);
        arguments = args as TrialStoreArgs ?? throw new ArgumentException("TrialStoreArgs are required", nameof(args));
        MessageInfo.Show(arguments.Question.NameKey, "trial_store_question");
    }

    protected override void OnAccept() => arguments?.Question.Buy();
}

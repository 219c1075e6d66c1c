namespace Brassfold.Cinderlot.Model.Fsm.Shop;

/// <summary>Has the player asked whether he buys, from any window that sells.</summary>
/// <param name="nameKey">What he would buy.</param>
/// <param name="buy">Runs when he does.</param>
public sealed class TrialStoreQuestion(string nameKey, Action buy) : EventArgs("trialstore_ask")
{
    public string NameKey => nameKey;

    public Action Buy => buy;

    /// <param name="backState">What either answer leads to.</param>
    /// <param name="pendingState">Where play goes on after a reconnect, which replaces all offers.</param>
    internal ITransition<IState> Open(Type backState, Type pendingState) =>
        new Transition<TrialStoreState, TrialStoreArgs>(new(this, backState, pendingState));
}

public sealed class TrialStoreArgs(TrialStoreQuestion question, Type backState, Type pendingState)
    : BackStateLayerArgs(backState, LayerArgs.Top)
{
    public TrialStoreQuestion Question => question;

    public Type PendingState => pendingState;
}

/// <summary>Asks whether to buy in the trial store, where a real one would show its own window.</summary>
public sealed class TrialStoreState(IMessageInfo messageInfo) : DialogueState(messageInfo)
{
    private TrialStoreArgs? asked;

    protected override ITransition<IState>? AcceptTransition => DeclineTransition;

    protected override ITransition<IState>? DeclineTransition => asked is null ? null : new Transition(asked.BackState);

    protected override string AcceptTextKey => "general_buy";

    protected override string DeclineTextKey => "question_not_now";

    public override Type GetPendingStateType() => asked?.PendingState ?? GetType();

    public override void OnEnter(Args? args)
    {
        base.OnEnter(args);
        asked = args as TrialStoreArgs ?? throw new ArgumentException("Nothing to buy", nameof(args));
        MessageInfo.Show(asked.Question.NameKey, "trial_store_question");
    }

    protected override void OnAccept() => asked?.Question.Buy();
}

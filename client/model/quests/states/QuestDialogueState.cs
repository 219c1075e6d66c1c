namespace Brassfold.Cinderlot.Model.Fsm;

public interface IQuestDialogueState : INestedState;

/// <summary>
/// A dialogue of a quest. At the outpost, it can begin with the greeting of a person who offers quests. It stays open until the server ends
/// it.
/// </summary>
public class QuestDialogueState : NestedState, IQuestDialogueState, IQuestDialogueAccessibleState
{
    public static EventArgs QuestDialogueEnded { get; } = new("dialogue_quest_end");

    protected Transition? BackTransition { get; set; }

    /// <summary>
    /// Returns the state after a reconnect: the one before the dialogue, because the dialogue may have ended in the meantime. If the
    /// dialogue is still running, it opens again automatically.
    /// </summary>
    public override Type GetPendingStateType() => BackTransition?.ToState ?? GetType();

    public override void OnEnter(Args? args)
    {
        if (args is BackStateLayerArgs back) BackTransition = new Transition(back.BackState);
        base.OnEnter(args);
    }

    public override ITransition<IState>? Event(EventArgs args) => args.Is(QuestDialogueEnded) ? BackTransition : base.Event(args);
}

namespace Brassfold.Cinderlot.Model.Fsm;

public interface IQuestDialogueState : INestedState;

/// <summary>A talk of the story. Only the server ends it.</summary>
public class QuestDialogueState : NestedState, IQuestDialogueState, IQuestDialogueAccessibleState
{
    public static EventArgs QuestDialogueEnded { get; } = new("dialogue_quest_end");

    protected Transition? BackTransition { get; set; }

    /// <summary>The talk may end while the connection is down. If it still runs afterwards, the gate opens it again.</summary>
    public override Type GetPendingStateType() => BackTransition?.ToState ?? GetType();

    public override void OnEnter(Args? args)
    {
        if (args is BackStateLayerArgs back) BackTransition = new Transition(back.BackState);
        base.OnEnter(args);
    }

    public override ITransition<IState>? Event(EventArgs args) => args.Is(QuestDialogueEnded) ? BackTransition : base.Event(args);
}

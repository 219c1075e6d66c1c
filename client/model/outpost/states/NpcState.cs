using Brassfold.Cinderlot.Model.Fsm.Reward;

namespace Brassfold.Cinderlot.Model.Fsm.Avanpost;

public interface INpcState : INestedState, ITutorialState, IRewardAccessibleState, IQuestDialogueAccessibleState, IOnEventAccessableState;

/// <summary>Shows the characters at the outpost who give quests.</summary>
public sealed class NpcState : ClosableState, INpcState
{
    public override ITransition<IState>? Event(EventArgs args)
    {
        if (args.Is(NestedState.QuestDialogueStarted)) return Open<QuestDialogueState>(layer: 3);
        return args.Is(NestedState.ToRewards) ? Open<RewardState>(layer: 3) : base.Event(args);
    }

    protected override ITransition<IState> GetBackTransition() => Open<AvanpostState>(layer: 1);
}

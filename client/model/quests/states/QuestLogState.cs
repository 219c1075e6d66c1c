using Brassfold.Cinderlot.Model.Fsm.Reward;

namespace Brassfold.Cinderlot.Model.Fsm.Quests;

public interface IQuestLogState : INestedState;

/// <summary>The window of story and daily quests.</summary>
public sealed class QuestLogState : PopupState, IQuestLogState, IRewardAccessibleState
{
    // PENDING(road): OnEnter switches the map's input off

    public override ITransition<IState>? Event(EventArgs args)
    {
        // PENDING(things): "to_dropinfo" gives Open<DropInfoState>(2)
        return args.Is(NestedState.ToRewards) ? Open<RewardState>(2) : base.Event(args);
    }
}

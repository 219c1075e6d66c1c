using Brassfold.Cinderlot.Model.Fsm.ItemInfo;
using Brassfold.Cinderlot.Model.Fsm.Reward;
using Brassfold.Cinderlot.Model.Map;

namespace Brassfold.Cinderlot.Model.Fsm.Quests;

public interface IQuestLogState : INestedState;

/// <summary>Shows the quests of the story and the daily quests.</summary>
public sealed class QuestLogState(IMapModelInternal map) : PopupState, IQuestLogState, IRewardAccessibleState
{
    public override void OnEnter(Args? args)
    {
        base.OnEnter(args);
        map.InputEnable.Set(false);
    }

    public override ITransition<IState>? Event(EventArgs args)
    {
        if (args.Is(ItemInfoState.ToDropInfo)) return Open<DropInfoState>();

        return args.Is(NestedState.ToRewards) ? Open<RewardState>() : base.Event(args);
    }
}

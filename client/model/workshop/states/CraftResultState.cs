using Brassfold.Cinderlot.Model.Fsm.Reward;
using Brassfold.Cinderlot.Model.Tutorial;

namespace Brassfold.Cinderlot.Model.Fsm.Workshop;

public interface ICraftResultState : INestedState;

/// <summary>The piece that was just crafted.</summary>
public sealed class CraftResultState : WorkshopWindowState<DrawingsState>, ICraftResultState, IRewardAccessibleState, ITutorialState
{
    public static EventArgs GoTavern { get; } = new("craftresultstate_gotavern");

    public override Type GetPendingStateType() => typeof(DrawingsState);

    public override ITransition<IState>? Event(EventArgs args)
    {
        if (args.Is(GoTavern)) return new Transition<ExitToTavernState>();

        return args.Is(NestedState.ToRewards) ? Open<RewardState>(2) : base.Event(args);
    }
}

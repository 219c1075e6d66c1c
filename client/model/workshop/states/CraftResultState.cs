using Brassfold.Cinderlot.Model.Fsm.Reward;
using Brassfold.Cinderlot.Model.Workshop;

namespace Brassfold.Cinderlot.Model.Fsm.Workshop;

public interface ICraftResultState : INestedState;

/// <summary>
/// The window that shows the crafted item. The player cannot leave it while the item is still being crafted. Otherwise, he could open
/// another recipe, which returns the reserved mods that the item needs.
/// </summary>
public sealed class CraftResultState(ICraftResultWindowModel result)
    : WorkshopWindowState<DrawingsState>, ICraftResultState, IRewardAccessibleState, ITutorialState
{
    public static EventArgs GoTavern { get; } = new("craftresultstate_gotavern");

    public override Type GetPendingStateType() => typeof(DrawingsState);

    public override ITransition<IState>? Event(EventArgs args)
    {
        if (args.Is(GoTavern)) return result.IsCrafting ? null : new Transition<ExitToTavernState>();

        return args.Is(NestedState.ToRewards) ? Open<RewardState>() : base.Event(args);
    }

    protected override ITransition<IState>? GetBackTransition() => result.IsCrafting ? null : base.GetBackTransition();
}

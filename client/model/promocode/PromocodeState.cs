using Brassfold.Cinderlot.Model.Fsm.Downtown;
using Brassfold.Cinderlot.Model.Fsm.Reward;

namespace Brassfold.Cinderlot.Model.Fsm.Promocode;

public interface IPromocodeState : INestedState;

/// <summary>The window in which the player enters a promo code. The reward opens above it.</summary>
public sealed class PromocodeState(IPromocodeModel promocodeModel) : PopupState, IPromocodeState, IRewardAccessibleState, IMainMenuState
{
    public override ITransition<IState>? Event(EventArgs args) => args.Is(NestedState.ToRewards) ? Open<RewardState>() : base.Event(args);

    protected override ITransition<IState>? GetBackTransition() => promocodeModel.BackButtonBlocked.Value ? null : base.GetBackTransition();
}

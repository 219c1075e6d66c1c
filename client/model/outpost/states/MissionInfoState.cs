using Brassfold.Cinderlot.Model.Avanpost;
using Brassfold.Cinderlot.Model.Fsm.Expedition;
using Brassfold.Cinderlot.Model.Fsm.ItemInfo;
using Brassfold.Cinderlot.Model.Fsm.Reward;

namespace Brassfold.Cinderlot.Model.Fsm.Avanpost.Missions;

public interface IMissionInfoState : INestedState, ITutorialState, IRewardAccessibleState;

/// <summary>Shows an available mission. The mission stays reserved while the player chooses a squad for it.</summary>
public sealed class MissionInfoState(IAvanpostModel avanpost) : ClosableState, IMissionInfoState
{
    public static EventArgs SelectHero { get; } = new("select_hero");

    public static EventArgs BuyCar { get; } = new("buy_car");

    public static EventArgs ItemInfo { get; } = new("item_info");

    public override Type GetPendingStateType() => typeof(AvailableMissionsState);

    public override void OnEnter(Args? args)
    {
        base.OnEnter(args);
        avanpost.ReserveMission();
    }

    public override ITransition<IState>? Event(EventArgs args)
    {
        if (args.Is(SelectHero)) return new Transition<SelectHeroesMissionState>();
        if (args.Is(BuyCar)) return Open<BuyCarState>();
        if (args.Is(ItemInfo)) return Open<ItemInfoState>();
        return args.Is(NestedState.ToRewards) ? Open<RewardState>() : base.Event(args);
    }

    protected override ITransition<IState> GetBackTransition() => new Transition<AvailableMissionsState>();
}

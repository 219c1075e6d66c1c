using Brassfold.Cinderlot.Model.Fsm.Reward;

namespace Brassfold.Cinderlot.Model.Fsm.Avanpost.Missions;

public interface IActiveMissionsState : IEntryState, ITutorialState, IRewardAccessibleState;

/// <summary>Shows the missions that are running or whose rewards can be collected.</summary>
public sealed class ActiveMissionsState : EntryState, IActiveMissionsState
{
    public static EventArgs GoToShopPopup { get; } = new("go_shop_popup");

    public static EventArgs CompleteMissionsConfirmation { get; } = new("complete_missions_confirmation");

    public static EventArgs ToMissions { get; } = new("to_missions");

    public static EventArgs CompleteMissionWithExpandInventory { get; } = new("complete_with_expand");

    public static EventArgs CompleteMissionAdConfirmation { get; } = new("complete_mission_ad_confirmation");

    public static EventArgs ReduceMissionTimerAdConfirmation { get; } = new("reduce_mission_timer_ad_confirmation");

    public override ITransition<IState>? Event(EventArgs args)
    {
        if (args.Is(ToMissions)) return new Transition<AvailableMissionsState>();
        if (args.Is(CompleteMissionsConfirmation)) return Open<ForceMissionCompleteConfirmationState>();
        if (args.Is(CompleteMissionWithExpandInventory)) return Open<CompleteMissionAndExpandInventoryDialogueState>();
        if (args.Is(CompleteMissionAdConfirmation)) return Open<CompleteMissionAdConfirmationState>();
        if (args.Is(ReduceMissionTimerAdConfirmation)) return Open<ReduceMissionTimerAdConfirmationState>();
        if (args.Is(AvailableMissionsState.ToFactions)) return Open<FactionsFromActiveMissionsState>();
        if (args.Is(NestedState.ToRewards)) return Open<RewardState>();
        return args.Is(GoToShopPopup) ? GoToShopState.OfferFrom(GetType()) : base.Event(args);
    }
}

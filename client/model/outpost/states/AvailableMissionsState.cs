using Brassfold.Cinderlot.Model.Fsm.ItemInfo;

namespace Brassfold.Cinderlot.Model.Fsm.Avanpost.Missions;

public interface IAvailableMissionsState : IEntryState, ITutorialState;

/// <summary>Shows the notice board with the available missions and those whose slots are still locked.</summary>
public sealed class AvailableMissionsState : EntryState, IAvailableMissionsState
{
    public static EventArgs ToActiveMissions { get; } = new("missions_to_active_missions");

    public static EventArgs ToFactions { get; } = new("missions_to_factions");

    public static EventArgs ToMissionInfo { get; } = new("missions_to_mission_info");

    public static EventArgs ToItemInfo { get; } = new("missions_to_item_info");

    public static EventArgs ToRefreshConfirmation { get; } = new("missions_to_forcemissionrefreshconfirmation");

    public static EventArgs ToUnlockConfirmation { get; } = new("missions_to_missionunlockconfirmation");

    public static EventArgs GoShopPopup { get; } = new("missions_to_exittoshop");

    public override ITransition<IState>? Event(EventArgs args)
    {
        if (args.Is(ToActiveMissions)) return new Transition<ActiveMissionsState>();
        if (args.Is(ToFactions)) return new Transition<FactionsFromMissionsState>();
        if (args.Is(ToMissionInfo)) return new Transition<MissionInfoState>();
        if (args.Is(ToItemInfo)) return Open<ItemInfoState>();
        if (args.Is(ToRefreshConfirmation)) return Open<ForceMissionsRefreshConfirmationState>();
        if (args.Is(ToUnlockConfirmation)) return Open<MissionUnlockConfirmationState>();
        return args.Is(GoShopPopup) ? GoToShopState.OfferFrom(GetType()) : base.Event(args);
    }
}

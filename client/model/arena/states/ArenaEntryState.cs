using Brassfold.Cinderlot.Model.Fsm.ItemInfo;
using Brassfold.Cinderlot.Model.Fsm.Reward;

namespace Brassfold.Cinderlot.Model.Fsm.Arena;

public interface IArenaEntryState : IEntryState, ITutorialState, IRewardAccessibleState;

/// <summary>The main screen of the arena, without an open window.</summary>
public sealed class ArenaEntryState : EntryState, IArenaEntryState
{
    public static EventArgs OpenHeroSelection { get; } = new("arena_open_hero_selection");
    public static EventArgs RenamePlayer { get; } = new("arena_renameplayer");
    public static EventArgs OpenShop { get; } = new("arena_openshop");
    public static EventArgs OpenLeaderboard { get; } = new("arena_openleaderboard");
    public static EventArgs OpenPurchaseEnergy { get; } = new("openpurchaseenergy");
    public static EventArgs BattleQueue { get; } = new("arena_battlequeue");
    public static EventArgs OpenItemInfo { get; } = new("arena_iteminfo");
    public static EventArgs ShowAdsConfirmation { get; } = new("arena_showadsconfirmation");

    public override ITransition<IState>? Event(EventArgs args)
    {
        if (args.Is(OpenHeroSelection)) return Open<SelectHeroesArenaState>();
        if (args.Is(RenamePlayer)) return Open<RenamePlayerState>();
        if (args.Is(OpenPurchaseEnergy)) return Open<PurchaseEnergyDialogueState>();
        if (args.Is(OpenShop)) return Open<ShopState>();
        if (args.Is(OpenLeaderboard)) return Open<CurrentLeaderboardState>();
        if (args.Is(BattleQueue)) return Open<BattleQueueState>();
        if (args.Is(OpenItemInfo)) return Open<ItemInfoState>();
        if (args.Is(NestedState.ToRewards)) return Open<RewardState>();
        return args.Is(ShowAdsConfirmation) ? Open<ArenaConfirmationAdsState>() : base.Event(args);
    }
}

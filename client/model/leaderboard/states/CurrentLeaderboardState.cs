using Brassfold.Cinderlot.Model.Fsm.ItemInfo;

namespace Brassfold.Cinderlot.Model.Fsm.Arena;

public interface ICurrentLeaderboardState : INestedState;

/// <summary>The leaderboard of the player's league. It opens in the arena.</summary>
public sealed class CurrentLeaderboardState : PopupState, ICurrentLeaderboardState
{
    public static EventArgs OpenItemInfo { get; } = new("arena_iteminfo");

    public override Type GetPendingStateType() => typeof(ArenaEntryState);

    public override ITransition<IState>? Event(EventArgs args) => args.Is(OpenItemInfo) ? Open<ItemInfoState>() : base.Event(args);
}

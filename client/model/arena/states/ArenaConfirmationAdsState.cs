namespace Brassfold.Cinderlot.Model.Fsm.Arena;

public interface IArenaConfirmationAdsState : INestedState;

/// <summary>Offers a player without energy a refill for a video or for gems.</summary>
public sealed class ArenaConfirmationAdsState : PopupState, IArenaConfirmationAdsState;

namespace Brassfold.Cinderlot.Model.Fsm.Arena;

public interface IArenaConfirmationAdsState : INestedState;

/// <summary>Offers arena energy in exchange for a video or gems when the player has none left.</summary>
public sealed class ArenaConfirmationAdsState : PopupState, IArenaConfirmationAdsState;

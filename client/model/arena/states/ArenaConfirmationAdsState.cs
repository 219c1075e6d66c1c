namespace Brassfold.Cinderlot.Model.Fsm.Arena;

public interface IArenaConfirmationAdsState : INestedState;

/// <summary>Offers arena energy for a video or for gems when the player has no energy left.</summary>
public sealed class ArenaConfirmationAdsState : PopupState, IArenaConfirmationAdsState;

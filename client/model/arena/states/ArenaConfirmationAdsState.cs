namespace Brassfold.Cinderlot.Model.Fsm.Arena;

public interface IArenaConfirmationAdsState : INestedState;

/// <summary>Offers a player without energy a video, or a refill for money.</summary>
public sealed class ArenaConfirmationAdsState : PopupState, IArenaConfirmationAdsState;

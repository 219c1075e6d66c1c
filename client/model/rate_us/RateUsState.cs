namespace Brassfold.Cinderlot.Model.Fsm.RateUs;

public interface IRateUsState : INestedState;

/// <summary>Asks the player to rate the game.</summary>
public sealed class RateUsState : PopupState, IRateUsState;

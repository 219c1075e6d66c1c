namespace Brassfold.Cinderlot.Model.Fsm.RateUs;

public interface IRateUsState : INestedState;

/// <summary>Asks for a rating in the store.</summary>
public sealed class RateUsState : PopupState, IRateUsState;

namespace Brassfold.Cinderlot.Model.Fsm.Arena;

public interface IBattleQueueState : INestedState;

/// <summary>Simulates the search for an opponent. The player can still cancel it.</summary>
public sealed class BattleQueueState : PopupState, IBattleQueueState;

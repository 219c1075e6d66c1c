namespace Brassfold.Cinderlot.Model.Fsm.Arena;

public interface IBattleQueueState : INestedState;

/// <summary>The pretended search for an opponent, which can still be called off.</summary>
public sealed class BattleQueueState : PopupState, IBattleQueueState;

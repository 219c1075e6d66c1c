namespace Brassfold.Cinderlot.Model.Fsm.Arena;

public interface IBattleResultState : INestedState;

public interface IBattleVictoryState : IBattleResultState;

public interface IBattleDefeatState : IBattleResultState;

/// <summary>The result window after an arena battle. It opens on the battlefield.</summary>
public abstract class BattleResultState : NestedState, IBattleResultState;

public sealed class BattleVictoryState : BattleResultState, IBattleVictoryState;

public sealed class BattleDefeatState : BattleResultState, IBattleDefeatState;

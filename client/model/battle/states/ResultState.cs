namespace Brassfold.Cinderlot.Model.Fsm.Battle;

public interface IResultState : INestedState;

public interface IVictoryState : IResultState;

public interface IDefeatState : IResultState;

/// <summary>The result window after a battle on the map. When the player closes the window, he leaves the battlefield.</summary>
public abstract class ResultState : NestedState, IResultState;

public sealed class VictoryState : ResultState, IVictoryState;

public sealed class DefeatState : ResultState, IDefeatState;

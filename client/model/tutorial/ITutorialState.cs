namespace Brassfold.Cinderlot.Model.Fsm;

/// <summary>Marks the states in which a tutorial can be shown.</summary>
public interface ITutorialState;

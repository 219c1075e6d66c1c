namespace Brassfold.Cinderlot.Model.Fsm;

/// <summary>A window over which a tutorial may be shown.</summary>
public interface ITutorialState;

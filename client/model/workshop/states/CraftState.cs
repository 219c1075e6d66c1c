namespace Brassfold.Cinderlot.Model.Fsm.Workshop;

public interface ICraftState : INestedState;

/// <summary>The window in which the player crafts one or more items of the same kind.</summary>
public sealed class CraftState : WorkshopWindowState<DrawingsState>, ICraftState, ITutorialState;

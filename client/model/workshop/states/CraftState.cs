namespace Brassfold.Cinderlot.Model.Fsm.Workshop;

public interface ICraftState : INestedState;

/// <summary>The window in which a number of items is crafted.</summary>
public sealed class CraftState : WorkshopWindowState<DrawingsState>, ICraftState, ITutorialState;

namespace Brassfold.Cinderlot.Model.Fsm.Expedition;

// PENDING(road): replace this whole file
public sealed class ExpeditionState : DefaultState;

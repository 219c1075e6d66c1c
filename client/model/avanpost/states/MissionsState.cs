namespace Brassfold.Cinderlot.Model.Fsm.Avanpost.Missions;

// PENDING(trade): replace this whole file
public sealed class MissionsState : DefaultState;

namespace Brassfold.Common.Model.Fsm;

// PENDING(flow)
public sealed class CloseConnectionState : DefaultState;

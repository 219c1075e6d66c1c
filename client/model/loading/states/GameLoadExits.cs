namespace Brassfold.Common.Model.Fsm;

public sealed class GameLoadDowntownState() : ExitState(GameLoadState.Downtown);

public sealed class GameLoadMapState() : ExitState(GameLoadState.Map);

public sealed class GameLoadBattleState() : ExitState(GameLoadState.Battle);

public sealed class RegistrationRequiredState() : ExitState(GameLoadState.Registration);

public sealed class PrivacyPolicyRequiredState() : ExitState(GameLoadState.PrivacyPolicy);

/// <summary>A refused login ends in the window of a lost connection, which says why.</summary>
public sealed class ReloginRequiredState() : ExitState(DefaultState.ConnectionLost);

namespace Brassfold.Common.Model.Fsm;

public sealed class GameLoadDowntownState() : ExitState(GameLoadState.Downtown);

public sealed class GameLoadMapState() : ExitState(GameLoadState.Map);

public sealed class GameLoadBattleState() : ExitState(GameLoadState.Battle);

public sealed class RegistrationRequiredState() : ExitState(GameLoadState.Registration);

public sealed class PrivacyPolicyRequiredState() : ExitState(GameLoadState.PrivacyPolicy);

/// <summary>After a rejected login, leads to the window for a lost connection, which shows the reason.</summary>
public sealed class ReloginRequiredState() : ExitState(DefaultState.ConnectionLost);

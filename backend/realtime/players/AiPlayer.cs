namespace Zelkor.ZelkorLib.Realtime.Players;

/// <summary>A player in a room who is controlled by the server.</summary>
public abstract class AiPlayer(RealtimePlayerCreationContext context) : RealtimePlayer(context);

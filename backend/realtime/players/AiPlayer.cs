namespace Zelkor.ZelkorLib.Realtime.Players;

/// <summary>A member whom the room itself plays.</summary>
public abstract class AiPlayer(RealtimePlayerCreationContext context) : RealtimePlayer(context);

namespace Brassfold.Cinderlot.Model.Shared.Battle;

/// <summary>An action that the AI has chosen: either to use a skill or to skip the turn.</summary>
public interface IAIDecision;

/// <summary>The decision to skip the turn, because no rule has found a target.</summary>
public sealed class SkipStepAIDecision : IAIDecision;

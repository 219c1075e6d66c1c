namespace Brassfold.Cinderlot.Model.Shared.Battle;

/// <summary>The action that the AI has chosen.</summary>
public interface IAIDecision;

/// <summary>The decision to skip the turn, because no rule has found a target.</summary>
public sealed class SkipStepAIDecision : IAIDecision;

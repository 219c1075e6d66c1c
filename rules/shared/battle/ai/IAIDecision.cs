namespace Brassfold.Cinderlot.Model.Shared.Battle;

/// <summary>What the AI chose to do with a turn.</summary>
public interface IAIDecision;

/// <summary>No rule found a target: the turn is passed.</summary>
public sealed class SkipStepAIDecision : IAIDecision;

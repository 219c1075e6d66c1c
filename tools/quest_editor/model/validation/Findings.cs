namespace Brassfold.Cinderlot.Model.Quests.Validation;

/// <summary>What a validation has found, in the order of the quests and of the rules.</summary>
public sealed class Findings
{
    public List<QuestValidationException> Errors { get; } = [];

    public List<GraphValidationWarning> Warnings { get; } = [];
}

namespace Brassfold.Cinderlot.Model.Quests.Validation;

/// <summary>Contains the errors and warnings of a validation, in the order of the quests.</summary>
public sealed class Findings
{
    public List<QuestValidationException> Errors { get; } = [];

    public List<GraphValidationWarning> Warnings { get; } = [];
}

namespace Brassfold.Cinderlot.Model.Quests;

/// <summary>Describes an error in a condition of a transition, with the ids of the quest, node, transition and condition.</summary>
public sealed class ConditionValidationException(IQuest quest, INode node, ITransition transition, ICondition condition, string message)
    : TransitionValidationException(quest, node, transition, message)
{
    private readonly string place = $", Condition: {{ Id: {condition.LocalID}, Event: {condition.EventID} }}";

    public override string GetString() => base.GetString() + place;
}

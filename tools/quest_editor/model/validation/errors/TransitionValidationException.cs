namespace Brassfold.Cinderlot.Model.Quests;

/// <summary>Describes an error in a transition, with the ids of the quest, node and transition.</summary>
public class TransitionValidationException(IQuest quest, INode node, ITransition transition, string message)
    : NodeValidationException(quest, node, message)
{
    private readonly string place = $", Transition: {{ Id: {transition.LocalID} }}";

    public override string GetString() => base.GetString() + place;
}

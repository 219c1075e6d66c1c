namespace Brassfold.Cinderlot.Model.Quests;

/// <summary>Describes an error in an option of a dialogue, with the ids of the quest, node and option.</summary>
public sealed class OptionValidationException(IQuest quest, INode node, IOption option, string message)
    : NodeValidationException(quest, node, message)
{
    private readonly string place = $", Option: {{ Id: {option.LocalID} }}";

    public override string GetString() => base.GetString() + place;
}

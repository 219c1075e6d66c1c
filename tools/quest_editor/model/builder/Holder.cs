using Brassfold.Cinderlot.Model.Quests.Validation;

namespace Brassfold.Cinderlot.Model.Quests.Builder;

/// <param name="npcKeysFile">The table of the characters that have a portrait.</param>
public sealed class Holder(
    INestedStateMachine stateMachine, Quests.IData data, IValidationsInfosModelInternal validationInfos, string npcKeysFile)
    : Quests.Holder, IHolder
{
    public void CreateEvent(string? name, EventTypeEnum eventType, bool idRequired)
    {
        if (string.IsNullOrEmpty(name))
            ShowError("Event name cannot be empty");
        else if (!Helper.IsEventNameValid(name))
            ShowError("Event name must contains only lowercase letters, numerics, low line symbol, and starts from letter");
        else if (Events.Any(@event => @event.Name.Value == name))
            ShowError($"Event name \"{name}\" allready exists");
        else
            EventList.Add(FindGameEvent(name) is { } known
                ? EventFactory.Load(known, EventUID, name, eventType, idRequired)
                : EventFactory.Create(EventUID, name, eventType, idRequired));
    }

    public void DeleteEvent(ushort eventID)
    {
        IEvent @event = Events.FirstOrDefault(@event => @event.LocalID == eventID)
            ?? throw new InvalidOperationException($"Cannot remove event with id {eventID}. Specified event does not exist");

        string[] references = References.ToEvent(Quests, eventID);
        if (references.Length == 0) EventList.Remove(@event);
        else ShowError(References.DescribeRefusal($"Event \"{@event.Name}\"", references));
    }

    public void CreateQuest() => QuestList.Add(QuestFactory.Create(QuestUID));

    public void DeleteQuest(ushort questID)
    {
        Quests.IQuest quest = Quests.FirstOrDefault(quest => quest.LocalID == questID)
            ?? throw new InvalidOperationException($"Cannot remove quest with id {questID}. Specified quest does not exist");

        string[] references = References.ToQuest(Quests, questID);
        if (references.Length == 0) QuestList.Remove(quest);
        else ShowError(References.DescribeRefusal($"Quest \"{quest.Name}\"", references));
    }

    public bool CanDeleteQuest(ushort questID) => References.ToQuest(Quests, questID).Length == 0;

    public void Save()
    {
        Validate();
        data.Save(this);
    }

    public void Release()
    {
        foreach (Quests.INode node in Quests.SelectMany(FindUnreleased)) node.ReadOnly.Set(true);
    }

    /// <remarks>
    /// Excludes the nodes of hidden quests and the nodes without conditions. Players normally do not wait at these nodes, so designers may
    /// still change them.
    /// </remarks>
    public IEnumerable<Quests.INode> FindUnreleased(Quests.IQuest quest) => quest.Hidden.Value
        ? []
        : quest.Nodes.Where(node => !node.ReadOnly.Value && node.Transitions.Any(transition => transition.Conditions.Count > 0));

    public void Validate()
    {
        validationInfos.Clear();
        Findings findings = Qvalidator.Validate(this, ReadNpcKeys());
        foreach (QuestValidationException error in findings.Errors)
        {
            validationInfos.AddError(error);
            Log.Error(error.Message);
        }

        foreach (GraphValidationWarning warning in findings.Warnings)
        {
            validationInfos.AddWarning(warning);
            Log.Warning(warning.Message);
        }
    }

    /// <summary>
    /// Finds the id of the game event with this name. The game raises events by id, so a new event of this name needs the same id.
    /// </summary>
    private IdInfo? FindGameEvent(string name) => EventID.GetInfos().FirstOrDefault(known =>
        EventID.NameOf(known.LocalID).Equals(name.Replace("_", ""), StringComparison.OrdinalIgnoreCase)
        && Events.All(@event => @event.LocalID != known.LocalID));

    /// <returns>Null if the table is missing or locked. Designers can save without it.</returns>
    private HashSet<string>? ReadNpcKeys()
    {
        try
        {
            return [.. File.ReadLines(npcKeysFile).Skip(1).Select(row => row.Split(',')[0])];
        }
        catch (IOException failure)
        {
            Log.Exception(failure);
            return null;
        }
    }

    private void ShowError(string message) => stateMachine.Event(new ErrorEventArgs(message));
}

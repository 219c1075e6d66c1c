namespace Brassfold.Cinderlot.Model.Fsm;

/// <summary>An event that also contains the tab at which the next state opens.</summary>
public class EntryEventArgs(string id, string entryArgId) : EventArgs(id)
{
    public string EntryArgId { get; protected set; } = entryArgId;
}

/// <summary>An event that leaves a main state. The tab that opens next is set only when the exit state is entered.</summary>
public sealed class ModifiableEntryEventArgs(string id, string entryArgId) : EntryEventArgs(id, entryArgId)
{
    public void SetEntryArgId(string value) => EntryArgId = value;
}

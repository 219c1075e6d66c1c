namespace Brassfold.Cinderlot.Model.Fsm;

/// <summary>An event that also contains the tab at which the next state opens.</summary>
public class EntryEventArgs(string id, string entryArgId) : EventArgs(id)
{
    public string EntryArgId { get; protected set; } = entryArgId;
}

/// <summary>An event for leaving a main state. Contains the tab at which the next main state opens. The exit state sets this tab.</summary>
public sealed class ModifiableEntryEventArgs(string id, string entryArgId) : EntryEventArgs(id, entryArgId)
{
    public void SetEntryArgId(string value) => EntryArgId = value;
}

namespace Brassfold.Cinderlot.Model.Fsm;

/// <summary>An event that also names the tab at which its target opens.</summary>
public class EntryEventArgs(string id, string entryArgId) : EventArgs(id)
{
    public string EntryArgId { get; protected set; } = entryArgId;
}

/// <summary>An exit event whose tab is chosen only when the exit is reached.</summary>
public sealed class ModifiableEntryEventArgs(string id, string entryArgId) : EntryEventArgs(id, entryArgId)
{
    public void SetEntryArgId(string value) => EntryArgId = value;
}

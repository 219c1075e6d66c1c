namespace Brassfold.Cinderlot.Lib.Remoting.Messages;

/// <summary>Adds a constructor for a condition that requires no items, currencies or resources.</summary>
public sealed partial class DialogueCondition
{
    public DialogueCondition(int id, IEnumerable<string>? values, bool available)
        : this(id, values, available, requirements: null)
    {
    }
}

namespace Brassfold.Cinderlot.Lib.Remoting.Messages;

/// <summary>Adds a constructor for a condition without required items.</summary>
public sealed partial class DialogueCondition
{
    public DialogueCondition(int id, IEnumerable<string>? values, bool available)
        : this(id, values, available, requirements: null)
    {
    }
}

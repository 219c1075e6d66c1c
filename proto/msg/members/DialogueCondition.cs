namespace Brassfold.Cinderlot.Lib.Remoting.Messages;

/// <summary>Adds a constructor for a condition that asks the player to own nothing.</summary>
public sealed partial class DialogueCondition
{
    public DialogueCondition(int id, IEnumerable<string>? values, bool available)
        : this(id, values, available, requirements: null)
    {
    }
}

namespace Brassfold.Common.ViewModel.Fsm;

/// <summary>Keeps the second press of a double click from answering what nobody can have read yet.</summary>
public sealed class ReadingTime
{
    private const float Needed = 0.5f;

    /// <summary>What opens this soon after an answer follows from it, perhaps after a word with the server.</summary>
    private const float Aftermath = 2;

    private double openedAt = double.NegativeInfinity;
    private double answeredAt = double.NegativeInfinity;

    public void Begin() => openedAt = Time.Now;

    /// <summary>Whether a press counts as an answer. Only the first one of all can be given at once, if it destroys nothing.</summary>
    public bool TryAnswer(bool isFinal)
    {
        bool mustBeRead = isFinal || openedAt - answeredAt < Aftermath;
        if (mustBeRead && Time.Now - openedAt < Needed) return false;

        answeredAt = Time.Now;
        return true;
    }
}

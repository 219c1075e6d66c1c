namespace Brassfold.Common.ViewModel.Fsm;

/// <summary>Ignores the second click of a double click if it would answer a question that the player has not read yet.</summary>
public sealed class ReadingTime
{
    private const float Needed = 0.5f;

    /// <summary>
    /// The number of seconds after an answer in which a new window is probably the result of this answer, possibly after a response from
    /// the server.
    /// </summary>
    private const float ResultSeconds = 2;

    private double openTime = double.NegativeInfinity;
    private double lastAnswerTime = double.NegativeInfinity;

    public void Begin() => openTime = Time.Now;

    /// <summary>
    /// Returns whether a click counts as an answer. If a window has just opened, the click counts only if the player has not answered
    /// another question shortly before and if the answer can be undone.
    /// </summary>
    public bool TryAnswer(bool isFinal)
    {
        bool mustBeRead = isFinal || openTime - lastAnswerTime < ResultSeconds;
        if (mustBeRead && Time.Now - openTime < Needed) return false;

        lastAnswerTime = Time.Now;
        return true;
    }
}

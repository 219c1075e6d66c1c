namespace Brassfold.Common.ViewModel.Fsm;

/// <summary>Ignores the second click of a double click if it would answer a question that the player has not read yet.</summary>
public sealed class ReadingTime
{
    private const float Needed = 0.5f;

    /// <summary>
    /// The maximum time in seconds between the player's answer to a question and the next window that counts as its result. The server may
    /// need this time to respond.
    /// </summary>
    private const float ResultSeconds = 2;

    private double openTime = double.NegativeInfinity;
    private double lastAnswerTime = double.NegativeInfinity;

    public void Begin() => openTime = Time.Now;

    /// <summary>
    /// Returns whether a click counts as an answer. Ignores clicks immediately after the window has opened if the answer cannot be undone,
    /// or if the player has just answered another question.
    /// </summary>
    public bool TryAnswer(bool isFinal)
    {
        bool mustBeRead = isFinal || openTime - lastAnswerTime < ResultSeconds;
        if (mustBeRead && Time.Now - openTime < Needed) return false;

        lastAnswerTime = Time.Now;
        return true;
    }
}

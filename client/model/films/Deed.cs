using System.Xml.Linq;

namespace Brassfold.Cinderlot.Model.Films;

/// <summary>
/// An action of an actor in a film, such as "1.3 to 622 262 0.6": the start time, the name of the action and its arguments.
/// </summary>
public sealed class Deed
{
    private const float HopSeconds = 0.3f;
    private const float StepsPerSecond = 11;

    // The default arguments of each action.
    private static readonly Dictionary<string, float[]> Usual = new()
    {
        ["in"] = [0.8f],
        ["out"] = [0.8f],
        ["to"] = [0, 0, 0.8f],
        ["hop"] = [1],
        ["lean"] = [10, 0.25f],
        ["shake"] = [0.6f],
        ["grow"] = [1.5f, 0.8f],
        ["turn"] = [],
        ["spin"] = [1, 1],
        ["pose"] = [0.18f],
        ["show"] = [],
        ["hide"] = [],
    };

    private readonly float start;
    private readonly string verb;
    private readonly string word = "";
    private readonly float[] numbers;

    private Deed(XElement actor, string[] words)
    {
        if (words.Length < 2 || !Usual.TryGetValue(words[1], out float[]? usual))
            throw FilmReader.Error(actor, $"unknown action \"{string.Join(' ', words)}\"");

        start = FilmReader.Parse(actor, words[0]);
        verb = words[1];
        words = words[2..];
        if (verb is "in" or "out" or "pose") (word, words) = words is [var first, .. var rest] ? (first, rest) : ("", words);
        bool isComplete = verb switch
        {
            "in" or "out" => word is "left" or "right" or "above" or "below",
            "pose" => word != "",
            "to" => words.Length >= 2,
            _ => true,
        };
        if (!isComplete || words.Length > usual.Length) throw FilmReader.Error(actor, $"\"{verb}\" has too few or too many arguments");
        numbers = [.. words.Select(number => FilmReader.Parse(actor, number)), .. usual[words.Length..]];
    }

    /// <summary>The new pose of the actor, or null if this action is not "pose".</summary>
    public string? Pose => verb == "pose" ? word : null;

    internal static Deed Read(XElement actor, string text) =>
        new(actor, text.Split(' ', StringSplitOptions.RemoveEmptyEntries));

    /// <param name="stance">The state of the actor after the previous actions. This method changes it.</param>
    /// <param name="time">The number of seconds since the beginning of the shot.</param>
    /// <param name="isFigure">Whether the actor is a figure. Figures hop while they walk, and pictograms move evenly.</param>
    internal void Change(Stance stance, float time, bool isFigure)
    {
        float since = time - start;
        switch (verb)
        {
            case "in":
                float arrived = Share(since, numbers[0]);
                MoveAway(stance, 1 - (isFigure ? arrived * (2 - arrived) : arrived));
                if (isFigure) Walk(stance, since, arrived);
                break;
            case "out":
                float left = Share(since, numbers[0]);
                MoveAway(stance, isFigure ? left * left : left);
                if (isFigure) Walk(stance, since, left);
                break;
            case "to":
                float gone = Share(since, numbers[2]);
                stance.X = float.Lerp(stance.X, numbers[0], Ease(gone));
                stance.Y = float.Lerp(stance.Y, numbers[1], Ease(gone));
                if (isFigure) Walk(stance, since, gone);
                break;
            case "hop" when since > 0 && since < numbers[0] * HopSeconds:
                stance.Lift += 70 * MathF.Abs(MathF.Sin(since / HopSeconds * MathF.PI));
                break;
            case "lean": stance.Lean += numbers[0] * Ease(Share(since, numbers[1])); break;
            case "shake" when since > 0 && since < numbers[0]: stance.X += 9 * MathF.Sign(MathF.Sin(since * 38)); break;
            case "grow": stance.Size *= float.Lerp(1, numbers[0], Ease(Share(since, numbers[1]))); break;
            case "turn": stance.Side *= Turned(Share(since, 0.2f)); break;
            case "spin": stance.Spin += 360 * numbers[0] * Share(since, numbers[1]); break;
            case "pose" when since > 0:
                (stance.FormerPose, stance.Pose, stance.PoseShare) = (stance.Pose, word, Ease(Share(since, numbers[0])));
                break;
            case "show": stance.IsHidden |= since < 0; break;
            case "hide": stance.IsHidden |= since >= 0; break;
        }
    }

    private static float Share(float since, float seconds) => seconds > 0 ? Math.Clamp(since / seconds, 0, 1) : since < 0 ? 0 : 1;

    private static float Ease(float share) => (1 - MathF.Cos(share * MathF.PI)) / 2;

    /// <summary>Returns the visible width while the actor turns round. It is never close to 0, so that the actor stays visible.</summary>
    private static float Turned(float share) => MathF.Abs(1 - 2 * share) < 0.12f ? 0.12f : 1 - 2 * share;

    private static void Walk(Stance stance, float since, float share)
    {
        if (share is <= 0 or >= 1) return;
        stance.Lift += 16 * MathF.Abs(MathF.Sin(since * StepsPerSecond));
        stance.Lean += 3 * MathF.Sin(since * StepsPerSecond);
    }

    private void MoveAway(Stance stance, float share)
    {
        switch (word)
        {
            case "left": stance.X += (-stance.X - 260) * share; break;
            case "right": stance.X += (1260 - stance.X) * share; break;
            case "above": stance.Y += (-stance.Y - 60) * share; break;
            case "below": stance.Y += (1000 - stance.Y + 900 * stance.Size) * share; break;
        }
    }
}

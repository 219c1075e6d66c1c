using System.Xml.Linq;

namespace Brassfold.Cinderlot.Model.Films;

/// <summary>
/// An action of an actor in a film, such as "1.3 to 622 262 0.6": the start time, the name of the action and its arguments.
/// </summary>
public sealed class ActorAction
{
    private const float HopSeconds = 0.3f;
    private const float StepsPerSecond = 11;

    // The default arguments of each action.
    private static readonly Dictionary<string, float[]> Defaults = new()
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
    private readonly string argument = "";
    private readonly float[] numbers;

    private ActorAction(XElement actor, string[] parts)
    {
        if (parts.Length < 2 || !Defaults.TryGetValue(parts[1], out float[]? defaults))
            throw FilmReader.Error(actor, $"unknown action \"{string.Join(' ', parts)}\"");

        start = FilmReader.Parse(actor, parts[0]);
        verb = parts[1];
        parts = parts[2..];
        if (verb is "in" or "out" or "pose") (argument, parts) = parts is [var first, .. var rest] ? (first, rest) : ("", parts);
        bool isComplete = verb switch
        {
            "in" or "out" => argument is "left" or "right" or "above" or "below",
            "pose" => argument != "",
            "to" => parts.Length >= 2,
            _ => true,
        };
        if (!isComplete || parts.Length > defaults.Length) throw FilmReader.Error(actor, $"\"{verb}\" has too few or too many arguments");
        numbers = [.. parts.Select(number => FilmReader.Parse(actor, number)), .. defaults[parts.Length..]];
    }

    /// <summary>The new pose of the actor, or null if this action is not "pose".</summary>
    public string? Pose => verb == "pose" ? argument : null;

    internal static ActorAction Read(XElement actor, string text) =>
        new(actor, text.Split(' ', StringSplitOptions.RemoveEmptyEntries));

    /// <summary>Applies this action to the state of its actor.</summary>
    /// <param name="state">The state of the actor after the previous actions. This method changes it.</param>
    /// <param name="time">The number of seconds since the beginning of the shot.</param>
    /// <param name="isFigure">Whether the actor is a figure. Figures hop while they walk, and pictograms slide.</param>
    internal void Change(ActorState state, float time, bool isFigure)
    {
        float since = time - start;
        switch (verb)
        {
            case "in":
                float arrived = Share(since, numbers[0]);
                MoveAway(state, 1 - (isFigure ? arrived * (2 - arrived) : arrived));
                if (isFigure) Walk(state, since, arrived);
                break;
            case "out":
                float left = Share(since, numbers[0]);
                MoveAway(state, isFigure ? left * left : left);
                if (isFigure) Walk(state, since, left);
                break;
            case "to":
                float gone = Share(since, numbers[2]);
                state.X = float.Lerp(state.X, numbers[0], Ease(gone));
                state.Y = float.Lerp(state.Y, numbers[1], Ease(gone));
                if (isFigure) Walk(state, since, gone);
                break;
            case "hop" when since > 0 && since < numbers[0] * HopSeconds:
                state.Lift += 70 * MathF.Abs(MathF.Sin(since / HopSeconds * MathF.PI));
                break;
            case "lean": state.Lean += numbers[0] * Ease(Share(since, numbers[1])); break;
            case "shake" when since > 0 && since < numbers[0]: state.X += 9 * MathF.Sign(MathF.Sin(since * 38)); break;
            case "grow": state.Size *= float.Lerp(1, numbers[0], Ease(Share(since, numbers[1]))); break;
            case "turn": state.Side *= GetTurnWidth(Share(since, 0.2f)); break;
            case "spin": state.Spin += 360 * numbers[0] * Share(since, numbers[1]); break;
            case "pose" when since > 0:
                (state.FormerPose, state.Pose, state.PoseShare) = (state.Pose, argument, Ease(Share(since, numbers[0])));
                break;
            case "show": state.IsHidden |= since < 0; break;
            case "hide": state.IsHidden |= since >= 0; break;
        }
    }

    private static float Share(float since, float seconds) => seconds > 0 ? Math.Clamp(since / seconds, 0, 1) : since < 0 ? 0 : 1;

    private static float Ease(float share) => (1 - MathF.Cos(share * MathF.PI)) / 2;

    /// <summary>
    /// Returns the factor for the actor's width while it turns round, from 1 at the beginning of the turn to -1 at its end. Values close to
    /// 0 are replaced, so that the actor stays visible.
    /// </summary>
    private static float GetTurnWidth(float share) => MathF.Abs(1 - 2 * share) < 0.12f ? 0.12f : 1 - 2 * share;

    private static void Walk(ActorState state, float since, float share)
    {
        if (share is <= 0 or >= 1) return;
        state.Lift += 16 * MathF.Abs(MathF.Sin(since * StepsPerSecond));
        state.Lean += 3 * MathF.Sin(since * StepsPerSecond);
    }

    private void MoveAway(ActorState state, float share)
    {
        switch (argument)
        {
            case "left": state.X += (-state.X - 260) * share; break;
            case "right": state.X += (1260 - state.X) * share; break;
            case "above": state.Y += (-state.Y - 60) * share; break;
            case "below": state.Y += (1000 - state.Y + 900 * state.Size) * share; break;
        }
    }
}

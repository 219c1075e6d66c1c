using System.IO.Enumeration;
using Cinderlot.Engine.Layouts;

namespace Cinderlot.Engine.Drawing;

/// <summary>
/// A step of a movement. Share defines how far the joints turn towards the pose: at 0, they are not turned, as in the figure's image file,
/// and at 1, they reach the pose.
/// </summary>
internal readonly record struct MoveStep(string Pose, float Share, float Seconds);

/// <summary>What happens after the last step of a movement.</summary>
internal enum MoveEnd
{
    Idle,
    Loop,
    Hold,
}

/// <summary>A movement as a sequence of poses. It works for all kinds of figures that have these poses.</summary>
internal sealed record Move(string Name, MoveStep[] Steps, MoveEnd End);

/// <summary>The poses of each kind of figure, and the movements between them.</summary>
internal sealed class PoseLibrary
{
    private readonly Dictionary<(string Kind, string Pose), Dictionary<string, float>> poses = [];
    private readonly Dictionary<string, Move> moves = [];
    private readonly List<string> facingRight = [];

    public PoseLibrary(IEnumerable<Element> entries)
    {
        foreach (Element entry in entries)
        {
            if (entry.Name == "FacingRight") facingRight.AddRange(ValueParser.Words(entry.Require("files").Value));
            if (entry.Name == "Pose") poses[(entry.Require("kind").Value, entry.Require("name").Value)] = ReadAngles(entry);
            if (entry.Name == "Move") moves[entry.Require("name").Value] = ReadMove(entry);
        }
    }

    public bool FacesLeft(string fileName) => !facingRight.Exists(pattern => FileSystemName.MatchesSimpleExpression(pattern, fileName));

    public Move? FindMove(string name) => moves.GetValueOrDefault(name);

    /// <summary>
    /// Returns the angle by which a pose turns a joint, in degrees, clockwise for a figure that faces right. Returns 0 if this kind of
    /// figure does not have the pose, or if the pose does not turn the joint.
    /// </summary>
    public float Angle(string kind, string pose, string joint) => poses.GetValueOrDefault((kind, pose))?.GetValueOrDefault(joint) ?? 0;

    private static Dictionary<string, float> ReadAngles(Element pose) => pose.Require("angles").Read(text =>
        ValueParser.Words(text).Select(joint => joint.Split(':')).ToDictionary(pair => pair[0], pair => ValueParser.Number(pair[^1])));

    private static Move ReadMove(Element move)
    {
        IEnumerable<MoveStep> steps = move.Children.Select(step =>
            new MoveStep(step.Find("pose")?.Value ?? "", step.Number("share", 1), step.Require("seconds").Read(ValueParser.Number)));
        return new(move.Require("name").Value, [.. steps], move.Find("then")?.Read(ValueParser.Choice<MoveEnd>) ?? MoveEnd.Idle);
    }
}

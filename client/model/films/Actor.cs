using System.Xml.Linq;

namespace Brassfold.Cinderlot.Model.Films;

/// <summary>A figure or a pictogram in a film, with its position and its actions.</summary>
/// <param name="Figure">The name of the figure, which is drawn with its feet at X and Y. Empty if the actor is a pictogram.</param>
/// <param name="Icon">The name of the pictogram, which is drawn with its centre at X and Y.</param>
/// <param name="X">The horizontal position. The image extends from 0 on the left to 1000.</param>
/// <param name="Y">The vertical position. The image extends from 0 at the top to 900.</param>
/// <param name="Size">The scale. At 1, a figure has its original size and a pictogram is 500 wide.</param>
/// <param name="LooksLeft">Whether the actor looks to the left. Otherwise it looks to the right.</param>
/// <param name="Tone">The brightness of a pictogram, from 0 to 1.</param>
/// <param name="Actions">The actions of the actor. Each of them changes the result of the previous ones.</param>
public sealed record Actor(
    string Figure, string Icon, float X, float Y, float Size, bool LooksLeft, float Tone, IReadOnlyList<ActorAction> Actions)
{
    internal static Actor Read(XElement actor)
    {
        string figure = FilmReader.Text(actor, "figure");
        const StringSplitOptions SplitOptions = StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries;
        return new(
            figure,
            figure == "" ? FilmReader.Require(actor, "icon") : "",
            FilmReader.Number(actor, "x", 500),
            FilmReader.Number(actor, "y", 800),
            FilmReader.Number(actor, "size", 60) / 100,
            FilmReader.Text(actor, "looks") == "left",
            FilmReader.Number(actor, "tone", 90) / 100,
            [.. FilmReader.Text(actor, "does").Split(';', SplitOptions).Select(action => ActorAction.Read(actor, action))]);
    }

    /// <summary>Returns the actor's position and appearance at this number of seconds after the beginning of the shot.</summary>
    public ActorState StateAt(float time)
    {
        var state = new ActorState { X = X, Y = Y, Size = Size, Side = LooksLeft ? -1 : 1 };
        foreach (ActorAction action in Actions) action.Change(state, time, isFigure: Figure != "");
        return state;
    }
}

/// <summary>The position and appearance of an actor at one moment.</summary>
public sealed class ActorState
{
    public float X { get; set; }
    public float Y { get; set; }
    public float Size { get; set; }

    /// <summary>1 if the actor looks to the right, -1 if it looks to the left, and a value in between while it turns round.</summary>
    public float Side { get; set; }

    /// <summary>The angle in degrees by which the actor leans forwards.</summary>
    public float Lean { get; set; }

    /// <summary>The angle in degrees by which the actor has rotated.</summary>
    public float Spin { get; set; }

    public float Lift { get; set; }
    public bool IsHidden { get; set; }
    public string FormerPose { get; set; } = "idle";
    public string Pose { get; set; } = "idle";

    /// <summary>The progress of the change from the former pose to the new one, from 0 to 1.</summary>
    public float PoseShare { get; set; } = 1;
}

using System.Xml.Linq;

namespace Brassfold.Cinderlot.Model.Films;

/// <summary>A figure or a pictogram, where it stands, and what it does when.</summary>
/// <param name="Figure">The file of a figure, whose feet stand at X and Y; empty for a pictogram.</param>
/// <param name="Icon">The name of a pictogram, whose middle is at X and Y.</param>
/// <param name="X">In a picture 1000 wide.</param>
/// <param name="Y">In a picture 900 high, from its top.</param>
/// <param name="Size">1 shows a figure's page as it is, and a pictogram 500 wide.</param>
/// <param name="LooksLeft">Else it looks to the right.</param>
/// <param name="Tone">How light a pictogram is, from 0 to 1.</param>
/// <param name="Deeds">Each changes what those before it have made of the actor.</param>
public sealed record Actor(string Figure, string Icon, float X, float Y, float Size, bool LooksLeft, float Tone, IReadOnlyList<Deed> Deeds)
{
    internal static Actor Read(XElement actor)
    {
        string figure = FilmReader.Text(actor, "figure");
        const StringSplitOptions Neatly = StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries;
        return new(
            figure,
            figure == "" ? FilmReader.Require(actor, "icon") : "",
            FilmReader.Number(actor, "x", 500),
            FilmReader.Number(actor, "y", 800),
            FilmReader.Number(actor, "size", 60) / 100,
            FilmReader.Text(actor, "looks") == "left",
            FilmReader.Number(actor, "tone", 90) / 100,
            [.. FilmReader.Text(actor, "does").Split(';', Neatly).Select(deed => Deed.Read(actor, deed))]);
    }

    /// <summary>How and where the actor is so many seconds after its shot has begun.</summary>
    public Stance StanceAt(float time)
    {
        var stance = new Stance { X = X, Y = Y, Size = Size, Side = LooksLeft ? -1 : 1 };
        foreach (Deed deed in Deeds) deed.Change(stance, time, isFigure: Figure != "");
        return stance;
    }
}

/// <summary>An actor at one moment.</summary>
public sealed class Stance
{
    public float X { get; set; }
    public float Y { get; set; }
    public float Size { get; set; }

    /// <summary>1 to the right, -1 to the left, and between them while it turns round.</summary>
    public float Side { get; set; }

    /// <summary>Degrees by which it leans forwards.</summary>
    public float Lean { get; set; }

    /// <summary>Degrees by which it has turned over.</summary>
    public float Spin { get; set; }

    public float Lift { get; set; }
    public bool IsHidden { get; set; }
    public string FormerPose { get; set; } = "idle";
    public string Pose { get; set; } = "idle";

    /// <summary>How far it has come from the one pose to the other.</summary>
    public float PoseShare { get; set; } = 1;
}

using System.Xml.Linq;

namespace Brassfold.Cinderlot.Model.Films;

/// <summary>A silent film: cards and shots, one after another.</summary>
/// <param name="Name">By this the game remembers which one was seen last.</param>
/// <param name="At">The placement whose offer has promised this very film; empty for none.</param>
/// <param name="Scenes">At least one.</param>
public sealed record Film(string Name, string At, IReadOnlyList<FilmScene> Scenes)
{
    public float Seconds { get; } = Scenes.Sum(scene => scene.Seconds);

    /// <exception cref="FilmException">It cannot be shown; says why, with file and line.</exception>
    public static IReadOnlyList<Film> ReadAll(string file) => FilmReader.Read(file, root =>
        root.Elements().Any() ? root.Elements().Select(Read).ToArray() : throw FilmReader.Error(root, "there is no film"));

    /// <summary>What runs at a time, and for how long already. After its end the last scene stays.</summary>
    public (FilmScene Scene, float Since) SceneAt(float time)
    {
        foreach (FilmScene scene in Scenes)
        {
            if (time < scene.Seconds) return (scene, time);
            time -= scene.Seconds;
        }

        return (Scenes[^1], Scenes[^1].Seconds);
    }

    private static Film Read(XElement film) => film.Elements().Any()
        ? new(FilmReader.Require(film, "name"), FilmReader.Text(film, "at"), [.. film.Elements().Select(FilmScene.Read)])
        : throw FilmReader.Error(film, "a film needs a scene");
}

/// <summary>A card or a shot.</summary>
public abstract record FilmScene(float Seconds)
{
    internal static FilmScene Read(XElement scene)
    {
        float seconds = FilmReader.Number(scene, "seconds");
        return scene.Name.LocalName switch
        {
            "Card" => new Card(
                seconds, FilmReader.Text(scene, "icon"), FilmReader.Text(scene, "title"), FilmReader.Text(scene, "text"),
                FilmReader.Text(scene, "foot"), FilmReader.Text(scene, "quiet") == "true"),
            "Shot" => new Shot(
                seconds, FilmReader.Require(scene, "place"), FilmReader.Numbers(scene, "view", "100 200 1000"),
                FilmReader.Numbers(scene, "iris", "500 470"), [.. scene.Elements().Select(Actor.Read)]),
            var other => throw FilmReader.Error(scene, $"a film has cards and shots, but no {other}"),
        };
    }
}

/// <summary>What stands in a frame, from top to bottom: a pictogram and three texts by their keys. Any may be empty.</summary>
/// <param name="Seconds">How long it stands.</param>
/// <param name="Icon">The name of a pictogram.</param>
/// <param name="Title">In large letters.</param>
/// <param name="Text">What somebody says, or what has happened meanwhile.</param>
/// <param name="Foot">Only the last card of a film has one.</param>
/// <param name="Quiet">Nobody laughs: something true was said.</param>
public sealed record Card(float Seconds, string Icon, string Title, string Text, string Foot, bool Quiet) : FilmScene(Seconds)
{
    public bool IsFunny => Foot != "" && !Quiet;
}

/// <summary>A piece of a battlefield, and who acts there.</summary>
/// <param name="Seconds">How long it lasts.</param>
/// <param name="Place">The battlefield's folder.</param>
/// <param name="View">Left, top and width of the piece, in the pixels of its layers.</param>
/// <param name="Iris">Where the picture opens and shuts.</param>
/// <param name="Actors">Later ones stand in front.</param>
public sealed record Shot(float Seconds, string Place, float[] View, float[] Iris, IReadOnlyList<Actor> Actors) : FilmScene(Seconds);

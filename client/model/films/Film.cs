using System.Xml.Linq;

namespace Brassfold.Cinderlot.Model.Films;

/// <summary>A silent film, which consists of cards and shots.</summary>
/// <param name="Name">The name by which the game remembers the film that the player has seen last.</param>
/// <param name="At">
/// The placement for which this film is always shown. A placement is a place in the game that offers a video, such as "ads_shop_refresh".
/// Empty if there is none. All films can also be shown for placements that have no film of their own.
/// </param>
/// <param name="Scenes">The cards and shots. There must be at least one.</param>
public sealed record Film(string Name, string At, IReadOnlyList<FilmScene> Scenes)
{
    public float Seconds { get; } = Scenes.Sum(scene => scene.Seconds);

    /// <summary>Reads all films from a file.</summary>
    /// <exception cref="FilmException">
    /// The file cannot be read or contains a mistake. The message names the file and, for a mistake, the line.
    /// </exception>
    public static IReadOnlyList<Film> ReadAll(string file) => FilmReader.Read(file, root =>
        root.Elements().Any() ? root.Elements().Select(Read).ToArray() : throw FilmReader.Error(root, "the file contains no film"));

    /// <summary>
    /// Returns the scene at this time, and how long it has been running. After the end of the film, the last scene stays.
    /// </summary>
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

/// <summary>A scene of a film: a card or a shot.</summary>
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

/// <summary>
/// A card with a pictogram and three texts from top to bottom. The texts are localisation keys. All of them are optional.
/// </summary>
/// <param name="Seconds">How long the card is shown.</param>
/// <param name="Icon">The name of a pictogram.</param>
/// <param name="Title">The text in large letters.</param>
/// <param name="Text">The text in smaller letters, for example a comment on the shots.</param>
/// <param name="Foot">The text at the bottom. Only the last card of a film has one.</param>
/// <param name="Quiet">
/// Whether the audience in the cinema stays calm when the last card of a film appears. Otherwise some people jump with laughter.
/// </param>
public sealed record Card(float Seconds, string Icon, string Title, string Text, string Foot, bool Quiet) : FilmScene(Seconds)
{
    public bool IsFunny => Foot != "" && !Quiet;
}

/// <summary>A part of a battlefield on which actors move.</summary>
/// <param name="Seconds">The duration of the shot.</param>
/// <param name="Place">The folder of the battlefield.</param>
/// <param name="View">The left edge, the top edge and the width of the visible part, in pixels of the battlefield's layers.</param>
/// <param name="Iris">The centre of the circle with which the picture opens and closes.</param>
/// <param name="Actors">The actors, from back to front.</param>
public sealed record Shot(float Seconds, string Place, float[] View, float[] Iris, IReadOnlyList<Actor> Actors) : FilmScene(Seconds);

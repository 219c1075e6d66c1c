namespace Brassfold.Cinderlot.Model.Films;

/// <summary>Loads the films and selects the next one.</summary>
public sealed class FilmLibrary
{
    private IReadOnlyList<Film> films = [];

    public string File { get; init; } = Path.Combine(ContentLibrary.GameFolder, "films", "films.xml");

    public bool IsEmpty => films.Count == 0;

    /// <summary>Loads the films from the game's folder.</summary>
    /// <exception cref="FilmException">No film can be shown.</exception>
    public void Load()
    {
        films = [];
        films = Film.ReadAll(File);
    }

    /// <summary>
    /// Returns the film that belongs to this placement. If there is none, returns the one after the film that the player has seen last.
    /// </summary>
    public Film Select(string placement) => films.FirstOrDefault(film => film.At == placement) ?? Next();

    /// <summary>
    /// Remembers the film that the player has seen last. A film that was shown for its own placement is not remembered, so it does not
    /// change the order of the films.
    /// </summary>
    public static void MarkSeen(Film film, string placement)
    {
        if (film.At == placement) return;
        PlayerPrefsWrapper.SetLastFilm(film.Name);
    }

    private Film Next()
    {
        string last = PlayerPrefsWrapper.GetLastFilm();
        int index = films.Index().FirstOrDefault(each => each.Item.Name == last, (Index: -1, Item: films[0])).Index;
        return films[(index + 1) % films.Count];
    }
}

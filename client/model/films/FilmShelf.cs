namespace Brassfold.Cinderlot.Model.Films;

/// <summary>Where the films lie, and which one is due.</summary>
public sealed class FilmShelf
{
    private IReadOnlyList<Film> films = [];

    public string File { get; init; } = Path.Combine(ContentLibrary.GameFolder, "films", "films.xml");

    public bool IsEmpty => films.Count == 0;

    /// <exception cref="FilmException">None can be shown.</exception>
    public void Fill()
    {
        films = [];
        films = Film.ReadAll(File);
    }

    /// <summary>The film that the offer has promised, or else the one after that which was seen last.</summary>
    public Film Take(string placement) => films.FirstOrDefault(film => film.At == placement) ?? Next();

    /// <summary>A promised film has its own time, and does not change the order of the others.</summary>
    public static void NoteSeen(Film film, string placement)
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

using Brassfold.Cinderlot.Model.Films;

namespace Cinderlot.Client.Model.Tests.Films;

public sealed class FilmLibraryTests : IDisposable
{
    private const string Card = "<Card title=\"t\" seconds=\"1\" />";

    private readonly Stage stage = new();

    // Some characters of this name have a special meaning in a URL.
    private readonly DirectoryInfo folder = Directory.CreateTempSubdirectory("Игры #1 %41 ");

    private readonly string file;
    private readonly FilmLibrary library;

    public FilmLibraryTests() => library = new FilmLibrary { File = file = Path.Combine(folder.FullName, "films.xml") };

    public void Dispose()
    {
        stage.Dispose();
        folder.Delete(recursive: true);
    }

    [Fact]
    public void Films_are_shown_in_turn_unless_a_film_belongs_to_the_requested_ad_placement()
    {
        File.WriteAllText(
            file,
            $"<Films><Film name='a'>{Card}</Film><Film name='b' at='shop'>{Card}</Film><Film name='c'>{Card}</Film></Films>");
        library.Load();

        Assert.Equal(["a", "b", "b", "c", "a"], ((string[])["fuel", "fuel", "shop", "fuel", "fuel"]).Select(placement =>
        {
            Film film = library.Select(placement);
            Assert.Equal(film, library.Select(placement)); // An interrupted film is shown again.
            FilmLibrary.MarkSeen(film, placement);
            return film.Name;
        }));
    }

    [Theory]
    [InlineData("<Film name='a'>\n<Card seconds='soon' /></Film>", "films.xml:2: \"soon\" is not a number")]
    [InlineData(
        "<Film name='a'>\n<Shot seconds='1' place='x'>\n<Actor icon='sun' does='1 fly' /></Shot></Film>", ":3: unknown action \"1 fly\"")]
    [InlineData("<Film name='a'><Shot seconds='1' place='x'><Actor icon='sun' does='1 to 5' /></Shot></Film>", "too few")]
    [InlineData("<Film name='a' />", "needs a scene")]
    [InlineData("", "the file contains no film")]
    [InlineData("<Film", "films.xml: ")]
    public void An_error_in_a_film_is_reported_with_its_line(string films, string problem)
    {
        File.WriteAllText(file, $"<Films>{films}</Films>");

        Assert.Contains(problem, Assert.Throws<FilmException>(library.Load).Message);
        Assert.True(library.IsEmpty);
    }
}

/*
 * Reads each film from the library and collects everything that is wrong with its length, its
 * placement, its texts and its icons. The findings go into one list that is asserted empty only at
 * the end, so a single run names them all, while an exception from reading a film ends the run at
 * once. The test runs once per language because the same key has texts of different lengths.
 */
using Brassfold.Cinderlot.Model.Films;
using Brassfold.Cinderlot.View.Films;

namespace Cinderlot.Client.View.Tests.Films;

/// <summary>
/// Checks the films that players watch for rewards. Finds mistakes that a designer would otherwise notice only while watching.
/// </summary>
[Trait("Category", "Content")]
public sealed class FilmContentTests
{
    private const int LongestText = 60;

    // The highest speed at which players can still read. Designers should aim for 17 letters per second.
    private const int LettersPerSecond = 19;

    [Theory]
    [InlineData("English")]
    [InlineData("Russian")]
    public void Every_video_ad_can_be_shown_and_its_texts_can_be_read_in_time(string language)
    {
        using var test = new TestWindow("Well", _ => { });
        test.SetLanguage(language);
        var localization = test.Get<ILocalization>();
        List<string> problems = [];
        foreach (Film film in Film.ReadAll(new FilmLibrary().File))
        {
            // The reel itself is thrown away. Reading it is the check, since an exception here
            // fails the test.
            new FilmReel(film, test.Stage.Resources, key => localization.GetText(key), scale: 0.2f).Read();
            if (film.Seconds is < 12 or > 17) problems.Add($"{film.Name} lasts {film.Seconds} s");
            if (film.At != "" && !Enum.IsDefined(typeof(AdvertismentPlacement), film.At))
                problems.Add($"{film.Name}: The offer {film.At} does not exist");
            foreach (Card card in film.Scenes.OfType<Card>())
            {
                // An empty key means that the card has no such text, so it must not be reported as
                // missing.
                string[] keys = [.. ((string[])[card.Title, card.Text, card.Foot]).Where(key => key != "")];
                // A '#' in the looked-up text is taken as the sign that the key has no
                // translation.
                problems.AddRange(keys.Where(key => localization.GetText(key).Contains('#')).Select(key => $"{key} has no text"));
                int letters = card.Text == "" ? 0 : localization.GetText(card.Text).Length;
                // The stricter limit decides: a card of 3 seconds may have 57 letters, one of 4
                // seconds could have 76 but is held to 60.
                if (letters > LongestText || letters > card.Seconds * LettersPerSecond) problems.Add($"{card.Text} is too long");
            }

            // A scene that is not a card must be a Shot, otherwise the cast throws.
            IEnumerable<string> icons =
                film.Scenes.SelectMany(scene => scene is Card card ? [card.Icon] : ((Shot)scene).Actors.Select(actor => actor.Icon));
            problems.AddRange(
                from icon in icons
                where icon != "" && test.Stage.Resources.Outline(icon) is null
                select $"The icon {icon} does not exist");
        }

        Assert.Empty(problems);
    }
}

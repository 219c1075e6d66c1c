/*
 * Keeps a log of a played run and prints it as a report. Update is called after each click with
 * the current quest log; a task seen for the first time opens a page with the time and the
 * player's means. Lacks adds to the newest page, while Did and Tapped count deeds and remember
 * recent clicks independently of the pages. ToString joins all this with the accounts, and all
 * times are measured on the host's clock from the creation of the diary.
 */
using System.Text;
using Brassfold.Cinderlot.Model.Tutorial;
using Brassfold.Cinderlot.ViewModel;

namespace Brassfold.Cinderlot.Tests.Play;

/// <summary>The actions that every run of the first hour must contain.</summary>
internal enum Deed { Talk, Lesson, Drive, Victory, Loot, Hire, Train, Equip, Recycle, Craft, Heal, Staff, Purchase, Job, Bout }

/// <summary>Records when a player gets each task of the quest log, what the player owns at that time, and what is missing.</summary>
internal sealed class Diary(TestClient game)
{
    private readonly DateTimeOffset start = game.Host.Clock.GetUtcNow();
    private readonly Accounts accounts = new(game);
    private readonly List<Page> pages = [];
    private readonly Dictionary<Deed, int> deeds = [];
    private readonly Queue<string> lastTaps = [];

    /// <summary>
    /// Deeds that were never recorded, since Did adds a key only when a deed happens.
    /// </summary>
    public IEnumerable<Deed> Omissions => Enum.GetValues<Deed>().Except(deeds.Keys);

    public IEnumerable<TutorialGroupEnum> LessonsToCome =>
        Enum.GetValues<TutorialGroupEnum>().Where(group => !game.Get<ITutorialModel>().IsTutorialEnded(group));

    public TimeSpan Elapsed => game.Host.Clock.GetUtcNow() - start;

    public string LastTaps => string.Join('\n', lastTaps);

    /// <summary>Records the state after a click.</summary>
    public void Update(IEnumerable<string> questLog)
    {
        // The accounts are updated on every call, even if no new task has appeared.
        accounts.Count(Elapsed);
        foreach (string errand in questLog) Reach(errand);
    }

    public void Did(Deed deed) => deeds[deed] = deeds.GetValueOrDefault(deed) + 1;

    /// <summary>
    /// Before the first page exists, the want is dropped. Repeated wants are kept, because Tally
    /// counts them.
    /// </summary>
    public void Lacks(string what) => pages.LastOrDefault()?.Wants.Add(what);

    public void Tapped(string what)
    {
        // Drops the oldest entry at 15, so the queue never holds more than that.
        if (lastTaps.Count == 15) lastTaps.Dequeue();
        lastTaps.Enqueue($"{Elapsed:h\\:mm\\:ss} {game.Window?.GetType().Name}: {what}");
    }

    public override string ToString()
    {
        // The heading must keep the order and widths of the columns that the loop below writes.
        var text = new StringBuilder($"{"time",-5} {"task",-46} coins   exp  gems scrap  fuel power  lacks\n");
        foreach (Page page in pages)
        {
            string purse = string.Join(' ', page.Purse.Select(amount => $"{amount,5:0}"));
            text.AppendLine($"{page.Time,-5:h\\:mm} {page.Errand,-46} {purse}  {Tally(page.Wants)}");
        }

        return text
            .AppendLine($"{Elapsed:h\\:mm}  {string.Join(", ", deeds.Select(deed => $"{deed.Key} {deed.Value}"))}")
            .AppendLine($"Open tutorials: {string.Join(", ", LessonsToCome)}")
            .AppendLine()
            .Append(accounts)
            .AppendLine($"Lacks: {Tally(pages.SelectMany(page => page.Wants))}")
            .AppendLine($"The last clicks:\n{LastTaps}")
            .ToString();
    }

    /// <summary>
    /// Puts the most frequent want first: "a, b, a" becomes "a (2), b (1)". No wants give an empty
    /// text.
    /// </summary>
    private static string Tally(IEnumerable<string> wants) =>
        string.Join(", ", wants.CountBy(want => want).OrderByDescending(want => want.Value).Select(want => $"{want.Key} ({want.Value})"));

    private void Reach(string errand)
    {
        // A task that appears again keeps its first page, so time and purse show when it was first
        // seen.
        if (pages.Exists(page => page.Errand == errand)) return;

        // Adds up the four strongest heroes, or all of them if there are fewer.
        int power = (int)game.Get<IHeroesContainer>().AllHeroes.Select(hero => hero.Power.Value).OrderDescending().Take(4).Sum();
        // The order must match the heading in ToString: coins, exp, gems, scrap, fuel, power.
        float[] purse =
        [
            game.Balance(CurrencyEnum.Soft), game.Balance(CurrencyEnum.Exp), game.Balance(CurrencyEnum.Hard),
            game.Stock(ResourceEnum.Scrap), game.Stock(ResourceEnum.Fuel), power,
        ];
        pages.Add(new Page(Elapsed, errand, purse));
    }

    private sealed record Page(TimeSpan Time, string Errand, float[] Purse)
    {
        public List<string> Wants { get; } = [];
    }
}

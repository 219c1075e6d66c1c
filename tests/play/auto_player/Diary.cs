using System.Text;
using Brassfold.Cinderlot.Model.Tutorial;
using Brassfold.Cinderlot.ViewModel;

namespace Brassfold.Cinderlot.Tests.Play;

/// <summary>The actions that every run of the first hour must contain.</summary>
internal enum PlayerAction
{
    Dialogue, Tutorial, Drive, Victory, Loot, Hire, Train, Equip, Recycle, Craft, Heal, AddWorker, Purchase, Job, ArenaBattle,
}

/// <summary>
/// Records the time at which the player gets each task of the quest log, his belongings at that time, and everything that he lacks before
/// he gets the next task.
/// </summary>
internal sealed class Diary(TestClient game)
{
    private readonly DateTimeOffset start = game.Host.Clock.GetUtcNow();
    private readonly ResourceStatistics accounts = new(game);
    private readonly List<Entry> entries = [];
    private readonly Dictionary<PlayerAction, int> actions = [];
    private readonly Queue<string> lastClicks = [];

    public IEnumerable<PlayerAction> MissingActions => Enum.GetValues<PlayerAction>().Except(actions.Keys);

    public IEnumerable<TutorialGroupEnum> OpenTutorials =>
        Enum.GetValues<TutorialGroupEnum>().Where(group => !game.Get<ITutorialModel>().IsTutorialEnded(group));

    public TimeSpan Elapsed => game.Host.Clock.GetUtcNow() - start;

    public string LastClicks => string.Join('\n', lastClicks);

    /// <summary>Records the player's belongings and the new tasks of the quest log after a click.</summary>
    public void Update(IEnumerable<string> questLog)
    {
        accounts.Count(Elapsed);
        foreach (string task in questLog) StartTask(task);
    }

    public void RecordAction(PlayerAction action) => actions[action] = actions.GetValueOrDefault(action) + 1;

    public void RecordShortage(string what) => entries.LastOrDefault()?.Shortages.Add(what);

    public void RecordClick(string what)
    {
        if (lastClicks.Count == 15) lastClicks.Dequeue();
        lastClicks.Enqueue($"{Elapsed:h\\:mm\\:ss} {game.Window?.GetType().Name}: {what}");
    }

    public override string ToString()
    {
        var text = new StringBuilder($"{"time",-5} {"task",-46} coins   exp  gems scrap  fuel power  lacks\n");
        foreach (Entry page in entries)
        {
            string purse = string.Join(' ', page.Purse.Select(amount => $"{amount,5:0}"));
            text.AppendLine($"{page.Time,-5:h\\:mm} {page.Task,-46} {purse}  {CountNames(page.Shortages)}");
        }

        return text
            .AppendLine($"{Elapsed:h\\:mm}  {string.Join(", ", actions.Select(action => $"{action.Key} {action.Value}"))}")
            .AppendLine($"Open tutorials: {string.Join(", ", OpenTutorials)}")
            .AppendLine()
            .Append(accounts)
            .AppendLine($"Lacks: {CountNames(entries.SelectMany(page => page.Shortages))}")
            .AppendLine($"The last clicks:\n{LastClicks}")
            .ToString();
    }

    private static string CountNames(IEnumerable<string> wants) =>
        string.Join(", ", wants.CountBy(want => want).OrderByDescending(want => want.Value).Select(want => $"{want.Key} ({want.Value})"));

    private void StartTask(string task)
    {
        if (entries.Exists(page => page.Task == task)) return;

        int power = (int)game.Get<IHeroesContainer>().AllHeroes.Select(hero => hero.Power.Value).OrderDescending().Take(4).Sum();
        float[] purse =
        [
            game.Balance(CurrencyEnum.Soft), game.Balance(CurrencyEnum.Exp), game.Balance(CurrencyEnum.Hard),
            game.Stock(ResourceEnum.Scrap), game.Stock(ResourceEnum.Fuel), power,
        ];
        entries.Add(new Entry(Elapsed, task, purse));
    }

    private sealed record Entry(TimeSpan Time, string Task, float[] Purse)
    {
        public List<string> Shortages { get; } = [];
    }
}

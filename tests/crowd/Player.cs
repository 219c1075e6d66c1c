using System.Diagnostics;
using Tarnel.Rpc.Payload;
using Zelkor.ZelkorLib.Data;

namespace Cinderlot.Crowd;

/// <summary>A small player. He knows messages and the battle rules, and asks only for what his picture of himself allows.</summary>
/// <remarks>So every refusal is a fault, and so is a login that shows other wealth than he has counted.</remarks>
internal sealed partial class Player(Backend backend, Report report, Random random, bool isLiar)
{
    // A login is also how he sees new stock, recruits and jobs.
    private static readonly TimeSpan Sitting = TimeSpan.FromMinutes(15);

    private readonly Diary diary = isLiar ? new Diary() : report.NewDiary();
    private readonly DateTime opening = backend.Now;
    private readonly HashSet<string> givenAnswers = [];
    private TestClient? client;
    private Credentials? account;
    private Picture me = null!;
    private BattleBot bot = null!;
    private TimeSpan played;
    private TimeSpan sittingEnds;
    private Audit? audit;

    /// <summary>The wealth that the next login must show or, after a lie, must not exceed.</summary>
    private sealed record Audit(Dictionary<string, double> Wealth, Call? Lie = null);

    private Line Line => client!.GetSession<Line>() ?? throw new InvalidOperationException("The connection is lost");
    private HeroResponse[] Veterans => [.. me.Heroes.OrderBy(hero => hero.Id).Take(4)];
    private int Strength => Veterans.Sum(hero => hero.Level);

    public async Task PlayUntilAsync(TimeSpan end)
    {
        while (played < end) await TryAsync(DoNextDeedAsync);
    }

    /// <summary>Logs in once more, so that all he has played is audited.</summary>
    public async Task LeaveAsync()
    {
        await TryAsync(LogInAgainAsync);
        diary.Close(me, Strength);
        HangUp();
    }

    private void HangUp() => Interlocked.Exchange(ref client, null)?.Dispose();

    private async Task TryAsync(Func<Task> deed)
    {
        try
        {
            await deed();
        }
        catch (Exception error)
        {
            if (error is not MischiefDone) report.Fault($"{lastCall?.Method}: {error.Message} {error.StackTrace?.Split('\n')[0]}");
            HangUp();
            await SpendAsync(seconds: 3);
        }
    }

    private Task DoNextDeedAsync() =>
        client is null ? LogInAsync()
        : me.Data.BattleInitData is { } battle ? FightAsync(battle)
        : me.Waiting is { Dialogue: not null } ? TalkAsync()
        : me.Map is { } map ? TravelAsync(map)
        : played >= sittingEnds ? LogInAgainAsync()
        : VisitTownAsync();

    private async Task LogInAgainAsync()
    {
        if (client is not null)
        {
            audit = new Audit(me.CountWealth());
            await TimeAsync("(log out)", async () => await client.CloseSessionAsync());
            HangUp();
        }

        await LogInAsync();
    }

    private async Task LogInAsync()
    {
        await TimeAsync("(connect)", async () => client = await backend.ConnectAsync());
        await TimeAsync(account is null ? "(register, log in)" : "(log in)", () => client!.PlayAsync(account));
        account = client!.Account;

        var snapshot = (PlayerInitData)(await SendAsync(new Call("GetInitializePlayerData")))!;
        (me, bot, sittingEnds) = (new Picture(snapshot, diary.Book), new BattleBot(snapshot, random.Next()), played + Sitting);
        CheckBooks();
        me.Hear(snapshot.Arena.SeasonReward);
        await SendAsync(new Call("GetDailyQuestsInitData", backend.Now));
    }

    private void CheckBooks()
    {
        if (me.Heroes.CountBy(hero => hero.Id).Concat(me.Items.CountBy(item => item.Id)).Any(id => id.Value > 1))
            report.Fault("A hero or an item exists twice");

        Dictionary<string, double> found = me.CountWealth();
        foreach (ResourceInfoResponse made in me.Data.ManorData.AddedResources)
        {
            found[$"{(ResourceEnum)made.Type}"] -= made.Count;
            diary.Book($"{(ResourceEnum)made.Type}", made.Count);
        }

        foreach (string key in audit?.Wealth.Keys.Union(found.Keys) ?? [])
        {
            double gain = found.GetValueOrDefault(key) - audit!.Wealth.GetValueOrDefault(key);
            if (audit.Lie is null && Math.Abs(gain) > 0.5) report.Fault($"A login shows {gain:+0.#;-0.#} {key} against the player's count");
            if (audit.Lie is not null && gain > 0.5) report.Fault($"{audit.Lie} gained {gain} {key}");
        }

        audit = null;
    }

    /// <summary>Answers until nobody talks any more, with what he has not said before if he can.</summary>
    private async Task TalkAsync()
    {
        while (me.Waiting?.Dialogue is { } talk)
        {
            foreach (DialogueCondition demand in talk.Options.SelectMany(option => option.Conditions)) Affords(demand.Requirements);
            DialogueOption answer = talk.Options.Where(option => option.Conditions.All(demand => demand.Available))
                .OrderBy(option => option.Conditions.Count == 0).ThenBy(option => givenAnswers.Contains(option.Key))
                .ThenBy(_ => random.Next()).First();
            givenAnswers.Add(answer.Key);
            await SpendAsync(seconds: 6);
            await CallAsync("SetQuestDialogueOption", answer.Key);
        }
    }

    private async Task<T> CallAsync<T>(string method, object? argument = null) => (await CallAsync(method, argument)).OfType<T>().Last();

    /// <summary>Takes the time that a person would, calls, and follows all that comes back.</summary>
    private async Task<List<object?>> CallAsync(string method, object? argument = null)
    {
        var call = new Call(method, argument);
        await SpendAsync(seconds: 1 + random.NextDouble());
        if (isLiar) await ConsiderMischiefAsync(call);

        object? answer = await SendAsync(call);
        List<object?> heard = [.. Line.Heard, answer];
        Line.Heard.Clear();
        heard.ForEach(me.Hear);
        if (heard.OfType<QuestsResponse>().Any() && diary.NoteStory(me.Quests.Values, played, Strength)) visitedChips.Clear();
        return heard;
    }

    private async Task<object?> SendAsync(Call call)
    {
        object? answer = null;
        lastCall = call;
        await TimeAsync(call.Method, async () => answer = await Line.CallAsync(call));
        return answer;
    }

    private async Task TimeAsync(string method, Func<Task> call)
    {
        long began = Stopwatch.GetTimestamp();
        try
        {
            await call();
            report.Answered(method, Stopwatch.GetElapsedTime(began));
        }
        catch (RemotingException error)
        {
            report.Count(method, error.StatusCode == RemotingException.StatusCodeEnum.Internal ? Outcome.Refused : Outcome.Lost);
            throw;
        }
    }

    private async Task SpendAsync(double seconds)
    {
        played += TimeSpan.FromSeconds(seconds);
        if (report.Plan.Speed == 0) return;
        await Task.Delay(TimeSpan.FromSeconds(seconds / report.Plan.Speed));
        played = backend.Now - opening;
    }
}

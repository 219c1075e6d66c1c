namespace Cinderlot.Crowd;

/// <summary>
/// A simulated player. It knows only the messages and the battle rules, and sends only calls that are valid according to its own data.
/// </summary>
/// <remarks>
/// Therefore, every rejected call is an error. It is also an error if the belongings after a login differ from those that the player has
/// counted.
/// </remarks>
internal sealed partial class Player(Backend backend, Report report, Random random, bool isLiar, bool isClumsy = false)
{
    // After this time, the player logs in again, because this is how he gets new offers, recruits and missions.
    private static readonly TimeSpan Sitting = TimeSpan.FromMinutes(15);

    private readonly Diary diary = isLiar ? new Diary() : report.NewDiary();
    private readonly DateTime opening = backend.Now;
    private readonly HashSet<string> givenAnswers = [];
    private readonly Device device = new(backend, report);
    private readonly Auditor auditor = new(report);
    private Picture me = null!;
    private BattleBot bot = null!;
    private TimeSpan played;
    private TimeSpan sittingEnds;

    private Liar? Liar => field ??= isLiar ? new Liar(device, auditor, report, random) : null;

    public async Task PlayUntilAsync(TimeSpan end)
    {
        while (played < end && !backend.IsKilled) await TryAsync(DoNextDeedAsync);
    }

    /// <summary>
    /// Prepares the next login after the host was killed. The player must then have the belongings from his last saved record.
    /// </summary>
    public void MournHost(Witness witness, IReadOnlyDictionary<long, byte[]> records)
    {
        device.HangUp();
        if (device.PlayerId is not { } id) return;

        if (witness.FindCalls(id, records.GetValueOrDefault(id, [])) is { } calls) auditor.ExpectSaved(calls);
        else report.Fault("A crash has left a record that its player never was, or no longer");
    }

    /// <summary>Logs in once more, so that the results of the last session are also checked.</summary>
    public async Task LeaveAsync()
    {
        await TryAsync(LogInAsync);
        diary.Close(me, Strength);
        device.HangUp();
    }

    public async Task GoToBedAsync()
    {
        await TryAsync(LogOutAsync);
        diary.CloseDay(me, Veterans, Power);
    }

    private async Task TryAsync(Func<Task> deed)
    {
        try
        {
            await deed();
        }
        catch (Exception error)
        {
            if (error is not MischiefDone && !backend.IsKilled)
                report.Fault($"{device.LastCall?.Method}: {error.Message} {error.StackTrace?.Split('\n')[0]}");
            device.HangUp();
            await SpendAsync(seconds: 3);
        }
    }

    private Task DoNextDeedAsync() =>
        !device.IsConnected ? LogInAsync()
        : me.Data.BattleInitData is { } battle ? FightAsync(battle)
        : me.Waiting is { Dialogue: not null } ? TalkAsync()
        : me.Map is { } map ? TravelAsync(map)
        : played >= sittingEnds ? LogInAsync()
        : VisitTownAsync();

    private async Task LogOutAsync()
    {
        if (!device.IsConnected) return;
        auditor.Remember(me, device.Answers);
        auditor.ExpectSame(me, "honest play");
        await device.LogOutAsync();
    }

    private async Task LogInAsync()
    {
        await LogOutAsync();
        await device.LogInAsync();
        auditor.BeginSession();
        List<object?> heard = await device.CallAsync(new Call(nameof(Calls.GetInitializePlayerData)));
        var snapshot = heard.OfType<PlayerInitData>().Single();
        me = new Picture(snapshot, diary.Book);
        bot = new BattleBot(snapshot, random.Next());
        sittingEnds = played + Sitting;
        auditor.Check(me);
        foreach (ResourceInfoResponse made in snapshot.ManorData.AddedResources) diary.Book($"{(ResourceEnum)made.Type}", made.Count);
        if (snapshot.Arena.SeasonReward is { } reward)
        {
            diary.Note("is paid for a season in the arena");
            me.Hear(reward);
        }

        heard.AddRange(await device.CallAsync(new Call(nameof(Calls.GetDailyQuestsInitData), backend.Now)));
        heard.ForEach(me.Hear);
    }

    /// <summary>Selects dialogue options until no dialogue is open. Prefers options that the player has not selected before.</summary>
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
            await CallAsync(nameof(Calls.SetQuestDialogueOption), answer.Key);
        }
    }

    private async Task<T> CallAsync<T>(string method, object? argument = null) => (await CallAsync(method, argument)).OfType<T>().Last();

    /// <summary>Waits as long as a real player would, sends a call, and handles the response and all pushes.</summary>
    private async Task<List<object?>> CallAsync(string method, object? argument = null, Terms? terms = null)
    {
        var call = new Call(method, argument, terms);
        await SpendAsync(seconds: 1 + random.NextDouble());
        if (Liar is not null) await Liar.ConsiderMischiefAsync(call, me, bot, givenAnswers);

        auditor.Remember(me, device.Answers);
        List<object?> heard = await device.CallAsync(call);
        heard.ForEach(me.Hear);
        me.Pay(terms?.Price);
        if (heard.OfType<QuestsResponse>().Any() && diary.NoteStory(me.Quests.Values, played, Strength, Power)) visitedChips.Clear();
        return heard;
    }

    private async Task SpendAsync(double seconds)
    {
        played += TimeSpan.FromSeconds(seconds);
        if (report.Plan.Speed == 0) return;
        await Task.Delay(TimeSpan.FromSeconds(seconds / report.Plan.Speed));
        played = backend.Now - opening;
    }
}

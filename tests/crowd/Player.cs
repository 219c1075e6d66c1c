namespace Cinderlot.Crowd;

/// <summary>
/// A simulated player. Apart from cheating attempts, it sends only calls that are valid according to the messages that it has received.
/// </summary>
/// <remarks>
/// Therefore, it is an error if the server rejects one of these calls. It is also an error if the belongings after a login differ from
/// those that the player has counted.
/// </remarks>
internal sealed partial class Player(Backend backend, Report report, Random random, bool isCheater, bool makesMistakes = false)
{
    // After this time, the player logs in again, because this is how he gets new offers, recruits and missions.
    private static readonly TimeSpan VisitLength = TimeSpan.FromMinutes(15);

    private readonly Diary diary = isCheater ? new Diary() : report.NewDiary();
    private readonly DateTime opening = backend.Now;
    private readonly HashSet<string> chosenOptions = [];
    private readonly PlayerConnection device = new(backend, report);
    private readonly Auditor auditor = new(report);
    private PlayerState state = null!;
    private BattleBot bot = null!;
    private TimeSpan played;
    private TimeSpan visitEnds;

    private Cheater? Cheater => field ??= isCheater ? new Cheater(device, auditor, report, random) : null;

    public async Task PlayUntilAsync(TimeSpan end)
    {
        while (played < end && !backend.IsKilled) await TryAsync(DoNextActionAsync);
    }

    /// <summary>
    /// Prepares the next login after the host was killed. The player must then have the belongings from his last saved record.
    /// </summary>
    public void CheckAfterKill(SaveChecker saveChecker, IReadOnlyDictionary<long, byte[]> records)
    {
        device.Disconnect();
        if (device.PlayerId is not { } id) return;

        if (saveChecker.FindCalls(id, records.GetValueOrDefault(id, [])) is { } calls) auditor.ExpectSaved(calls);
        else report.Fault("After a crash, the saved record contains an outdated or unknown state of the player");
    }

    /// <summary>Logs in once more, so that the results of the last session are also checked.</summary>
    public async Task LeaveAsync()
    {
        await TryAsync(LogInAsync);
        diary.Close(state, Strength);
        device.Disconnect();
    }

    public async Task EndDayAsync()
    {
        await TryAsync(LogOutAsync);
        diary.CloseDay(state, MainHeroes, Power);
    }

    private async Task TryAsync(Func<Task> action)
    {
        try
        {
            await action();
        }
        catch (Exception error)
        {
            if (error is not CheatingDone && !backend.IsKilled)
                report.Fault($"{device.LastCall?.Method}: {error.Message} {error.StackTrace?.Split('\n')[0]}");
            device.Disconnect();
            await SpendAsync(seconds: 3);
        }
    }

    private Task DoNextActionAsync() =>
        !device.IsConnected ? LogInAsync()
        : state.Data.BattleInitData is { } battle ? FightAsync(battle)
        : state.ActiveQuest is { Dialogue: not null } ? AnswerDialoguesAsync()
        : state.Map is { } map ? TravelAsync(map)
        : played >= visitEnds ? LogInAsync()
        : VisitTownAsync();

    private async Task LogOutAsync()
    {
        if (!device.IsConnected) return;
        auditor.Remember(state, device.Responses);
        auditor.ExpectSame(state, "a normal session");
        await device.LogOutAsync();
    }

    private async Task LogInAsync()
    {
        await LogOutAsync();
        await device.LogInAsync();
        auditor.BeginSession();
        List<object?> messages = await device.CallAsync(new Call(nameof(Calls.GetInitializePlayerData)));
        var snapshot = messages.OfType<PlayerInitData>().Single();
        state = new PlayerState(snapshot, diary.AddAmount);
        bot = new BattleBot(snapshot, random.Next());
        visitEnds = played + VisitLength;
        auditor.Check(state);
        foreach (ResourceInfoResponse made in snapshot.ManorData.AddedResources) diary.AddAmount($"{(ResourceEnum)made.Type}", made.Count);
        if (snapshot.Arena.SeasonReward is { } reward)
        {
            diary.CountEvent("gets the rewards of an arena season");
            state.Apply(reward);
        }

        messages.AddRange(await device.CallAsync(new Call(nameof(Calls.GetDailyQuestsInitData), backend.Now)));
        messages.ForEach(state.Apply);
    }

    /// <summary>
    /// Selects dialogue options until no dialogue is open. Prefers options with a condition, then options that the player has not selected
    /// before.
    /// </summary>
    private async Task AnswerDialoguesAsync()
    {
        while (state.ActiveQuest?.Dialogue is { } dialogue)
        {
            foreach (DialogueCondition demand in dialogue.Options.SelectMany(option => option.Conditions)) Affords(demand.Requirements);
            DialogueOption chosen = dialogue.Options.Where(option => option.Conditions.All(demand => demand.Available))
                .OrderBy(option => option.Conditions.Count == 0).ThenBy(option => chosenOptions.Contains(option.Key))
                .ThenBy(_ => random.Next()).First();
            chosenOptions.Add(chosen.Key);
            await SpendAsync(seconds: 6);
            await CallAsync(nameof(Calls.SetQuestDialogueOption), chosen.Key);
        }
    }

    private async Task<T> CallAsync<T>(string method, object? argument = null) => (await CallAsync(method, argument)).OfType<T>().Last();

    /// <summary>Waits as long as a real player would, sends a call, and handles the response and all pushes.</summary>
    private async Task<List<object?>> CallAsync(string method, object? argument = null, Terms? terms = null)
    {
        var call = new Call(method, argument, terms);
        await SpendAsync(seconds: 1 + random.NextDouble());
        if (Cheater is not null) await Cheater.TryCheatAsync(call, state, bot, chosenOptions);

        auditor.Remember(state, device.Responses);
        List<object?> messages = await device.CallAsync(call);
        messages.ForEach(state.Apply);
        state.Pay(terms?.Price);
        if (messages.OfType<QuestsResponse>().Any() && diary.NoteStory(state.Quests.Values, played, Strength, Power)) visitedChips.Clear();
        return messages;
    }

    private async Task SpendAsync(double seconds)
    {
        played += TimeSpan.FromSeconds(seconds);
        if (report.Plan.Speed == 0) return;
        await Task.Delay(TimeSpan.FromSeconds(seconds / report.Plan.Speed));
        played = backend.Now - opening;
    }
}

using Brassfold.Cinderlot.Lib.Model.Quests;
using Brassfold.Cinderlot.Model.Quests;
using QuestData = global::Data;

namespace Brassfold.Cinderlot.Tests.Rules.Story;

/// <summary>
/// Plays the story to its end. It may read the player's data, but changes it only with remote calls and by advancing the clock.
/// </summary>
/// <remarks>For dialogues and quest battles, it uses only the data that a client gets.</remarks>
internal sealed partial class StoryPlayer(Game game, StoryGuide guide, Random random)
{
    private const int MostDeeds = 5000;
    private const int PatienceAtOneNode = 3;
    private const int DeedsBetweenLogins = 15;
    private const int LoginsBetweenAbsences = 10;

    private readonly Dictionary<(uint Quest, uint Node), int> visits = [];
    private Msg.Quest? waiting;
    private Way? errand;

    private Player Player => game.Player;

    private Msg.PlayerInitData Snapshot => game.Snapshot;

    /// <summary>Plays until no quest has anything left to do, or until the maximum number of actions.</summary>
    public async Task PlayAsync(int enough = int.MaxValue)
    {
        await ArriveAsync();
        for (int deeds = 0; deeds < enough && await DoNextDeedAsync(); deeds++)
        {
            Assert.True(deeds < MostDeeds, $"The player gets no further with {errand}");
            Assert.Equal(Player.Quests.SingleOrDefault(quest => quest.Info.IsActive)?.ID, waiting?.ID);
            if (random.Next(DeedsBetweenLogins) > 0) continue;

            // Sometimes a long time passes between two logins. The player must then still be able to log in.
            if (random.Next(LoginsBetweenAbsences) == 0) game.Host.Time.Advance(TimeSpan.FromDays(100));
            await game.LoginAgainAsync();
            await ArriveAsync();
        }

        await game.LogoutAsync();
    }

    private async Task ArriveAsync()
    {
        Player.Quests.Moved += guide.Note;
        waiting = Snapshot.Quests.Quests.FirstOrDefault(quest => quest.IsActive);
        await CallAsync(Calls.GetDailyQuestsInitData, game.Host.Time.GetUtcNow().UtcDateTime);
    }

    private async Task<bool> DoNextDeedAsync()
    {
        if (waiting is not null)
        {
            IEnumerable<Way> ways = WaysOutOf(Player.Quests.Find(waiting.ID)!);
            await (waiting.InBattle ? FightQuestBattleAsync(ways) : AnswerAsync(waiting.Dialogue, ways));
            return true;
        }

        if (errand is null || Player.Quests.Find((int)errand.Quest.LocalID)!.Current != errand.Node.LocalID)
        {
            Way[] errands = [.. Player.Quests.SelectMany(WaysOutOf).Where(IsErrand).Where(way => !IsPastime(way))];
            if (errands.Length == 0) return false;

            uint quest = errands.OrderByDescending(IsStrongEnoughFor).ThenBy(_ => random.Next()).First().Quest.LocalID;
            errand = Choose([.. errands.Where(way => way.Quest.LocalID == quest)]);
        }

        await (FeelsLikeFlying() ? FlyHomeAsync() : WorkOnAsync(errand.Cause!));
        return true;
    }

    private IEnumerable<Way> WaysOutOf(IQuest quest) => guide.WaysOutOf(quest.ID, quest.Current);

    // Stages are reached automatically. Losing a battle on purpose is only useful if it leads to unused transitions.
    private bool IsErrand(Way way) =>
        way.Cause is not null && !way.OpensOn(EventID.QuestHasStage)
        && (!way.OpensOn(EventID.BattleLost) || guide.DistanceToNews(way) < int.MaxValue)
        && (!way.OpensOn(EventID.LocationEntered) || !Player.Garage.FindLocation(way.Cause.EntityID)!.IsLocked);

    /// <summary>The lamp quest repeats forever, so the player only continues it while it has unused transitions.</summary>
    private bool IsPastime(Way way) => way.Quest.LocalID == StoryGuide.LampRound && guide.DistanceToNews(way) == int.MaxValue;

    /// <summary>
    /// Chooses the transition that leads to the nearest unused one. After several visits of the same node, chooses a random one.
    /// </summary>
    private Way Choose(Way[] open)
    {
        (uint, uint) place = (open[0].Quest.LocalID, open[0].Node.LocalID);
        visits.CreateOrAdd(place, 1);
        return open.OrderBy(way => visits[place] > PatienceAtOneNode ? 0 : guide.DistanceToNews(way)).ThenBy(_ => random.Next()).First();
    }

    private Task AnswerAsync(Msg.Dialogue dialogue, IEnumerable<Way> ways)
    {
        string[] offered = [.. from option in dialogue.Options where option.Conditions.All(demand => demand.Available) select option.Key];
        Assert.True(offered.Length > 0, $"No answer can be given to {dialogue.Key}");

        errand = null;
        return CallAsync(Calls.SetQuestDialogueOption, Choose([.. ways.Where(way => offered.Contains(way.Answer!.Key))]).Answer!.Key);
    }

    private async Task FightQuestBattleAsync(IEnumerable<Way> ways)
    {
        Assert.True(Player.Map.OnMap, $"Quest {waiting!.ID} wants a battle in town");

        await CallAsync(Calls.StartQuestFight);
        await FightAsync(win: Choose([.. ways.Where(IsErrand)]).OpensOn(EventID.BattleWin));
    }

    private Task WorkOnAsync(QuestData.Condition cause) => EventID.NameOf((ushort)cause.EventID) switch
    {
        nameof(EventID.InteractiveReached) => VisitAsync(cause.EntityID),
        nameof(EventID.BattleWin) => HuntAsync(win: true),
        nameof(EventID.BattleLost) => HuntAsync(win: false),
        _ when Player.Map.OnMap => GoHomeAsync(),
        nameof(EventID.DowntownEntered) => CallAsync(Calls.SetQuestDowntownEntry),
        nameof(EventID.LocationEntered) => SetOutAsync(cause.EntityID),
        nameof(EventID.QuestActivated) => AskForWorkAsync(),
        nameof(EventID.CharactersMatchRarity) => HireAsync(),
        nameof(EventID.PlayerHasItem) when cause.Type == (int)ConditionTypeEnum.Less => GetRidOfAsync(cause.EntityID),
        nameof(EventID.PlayerHasItem) => ObtainAsync(cause.EntityID, (int)cause.Value),
        string other => throw new NotSupportedException($"The player cannot bring about {other}"),
    };

    private async Task AskForWorkAsync()
    {
        int quest = (int)errand!.Quest.LocalID;
        Assert.Contains(Snapshot.NPCQuest, offer => offer.QuestId == quest);

        await PackAsync();
        if (waiting is null) await CallAsync(Calls.SetPlayerQuestActivated, quest);
    }

    private async Task CallAsync(Call<Nothing, Nothing> call)
    {
        await game.CallAsync(call);
        Listen();
    }

    private async Task CallAsync<TArgument, TResult>(Call<TArgument, TResult> call, TArgument argument)
    {
        await game.CallAsync(call, argument);
        Listen();
    }

    private void Listen()
    {
        foreach (Msg.QuestsResponse update in game.Connection.Pushes.Select(push => push.Argument).OfType<Msg.QuestsResponse>())
        {
            if (update.Quests.Count > 0) waiting = update.Quests.FirstOrDefault(quest => quest.IsActive);
        }
    }
}

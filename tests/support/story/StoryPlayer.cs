using Brassfold.Cinderlot.Lib.Model.Quests;
using Brassfold.Cinderlot.Model.Quests;
using QuestData = global::Data;

namespace Brassfold.Cinderlot.Tests.Rules.Story;

/// <summary>
/// Plays the story to its end. It may read the player's data, but changes it only with remote calls and by advancing the clock. In battles,
/// it also prevents the losing side from acting.
/// </summary>
/// <remarks>Like a client, it learns from messages whether a dialogue or a quest battle has started, and which options there are.</remarks>
internal sealed partial class StoryPlayer(Game game, StoryGuide guide, Random random)
{
    private const int MaxActions = 5000;
    private const int MaxVisitsOfNode = 3;
    private const int ActionsBetweenLogins = 15;
    private const int LoginsBetweenAbsences = 10;

    private readonly Dictionary<(uint Quest, uint Node), int> visits = [];
    private Msg.Quest? activeQuest;
    private StoryTransition? objective;

    private Player Player => game.Player;

    private Msg.PlayerInitData Snapshot => game.Snapshot;

    /// <summary>Plays until the player cannot continue any quest, or until the maximum number of actions.</summary>
    public async Task PlayAsync(int maxActions = int.MaxValue)
    {
        await ArriveAsync();
        for (int actions = 0; actions < maxActions && await DoNextActionAsync(); actions++)
        {
            Assert.True(actions < MaxActions, $"The player is stuck at {objective}");
            Assert.Equal(Player.Quests.SingleOrDefault(quest => quest.Info.IsActive)?.ID, activeQuest?.ID);
            if (random.Next(ActionsBetweenLogins) > 0) continue;

            // Sometimes a long time passes between two logins. The player must then still be able to log in.
            if (random.Next(LoginsBetweenAbsences) == 0) game.Host.Time.Advance(TimeSpan.FromDays(100));
            await game.LoginAgainAsync();
            await ArriveAsync();
        }

        await game.LogoutAsync();
    }

    private async Task ArriveAsync()
    {
        Player.Quests.Moved += guide.MarkAsUsed;
        activeQuest = Snapshot.Quests.Quests.FirstOrDefault(quest => quest.IsActive);
        await CallAsync(Calls.GetDailyQuestsInitData, game.Host.Time.GetUtcNow().UtcDateTime);
    }

    private async Task<bool> DoNextActionAsync()
    {
        if (activeQuest is not null)
        {
            IEnumerable<StoryTransition> transitions = GetTransitions(Player.Quests.Find(activeQuest.ID)!);
            await (activeQuest.InBattle ? FightQuestBattleAsync(transitions) : AnswerAsync(activeQuest.Dialogue, transitions));
            return true;
        }

        if (objective is null || Player.Quests.Find((int)objective.Quest.LocalID)!.Current != objective.Node.LocalID)
        {
            StoryTransition[] objectives =
                [.. Player.Quests.SelectMany(GetTransitions).Where(IsObjective).Where(transition => !IsExhaustedLampQuest(transition))];
            if (objectives.Length == 0) return false;

            uint quest = objectives.OrderByDescending(IsStrongEnoughFor).ThenBy(_ => random.Next()).First().Quest.LocalID;
            objective = Choose([.. objectives.Where(transition => transition.Quest.LocalID == quest)]);
        }

        await (ShouldEvacuate() ? EvacuateAsync() : WorkOnAsync(objective.Cause!));
        return true;
    }

    private IEnumerable<StoryTransition> GetTransitions(IQuest quest) => guide.GetTransitions(quest.ID, quest.Current);

    // Whether the player can work towards this transition. Leaves out quest stages, which are reached automatically, locked locations, and
    // defeats that lead to no unused transition.
    private bool IsObjective(StoryTransition transition) =>
        transition.Cause is not null && !transition.IsTriggeredBy(EventID.QuestHasStage)
        && (!transition.IsTriggeredBy(EventID.BattleLost) || guide.GetDistanceToUntried(transition) < int.MaxValue)
        && (!transition.IsTriggeredBy(EventID.LocationEntered) || !Player.Garage.FindLocation(transition.Cause.EntityID)!.IsLocked);

    /// <summary>
    /// Whether the transition belongs to the endless lamp quest and leads to no unused transition. The player then stops playing this
    /// quest.
    /// </summary>
    private bool IsExhaustedLampQuest(StoryTransition transition) =>
        transition.Quest.LocalID == StoryGuide.LampRound && guide.GetDistanceToUntried(transition) == int.MaxValue;

    /// <summary>
    /// Chooses the transition that leads to the nearest unused one. After several visits of the same node, chooses a random one.
    /// </summary>
    private StoryTransition Choose(StoryTransition[] open)
    {
        (uint, uint) node = (open[0].Quest.LocalID, open[0].Node.LocalID);
        visits.CreateOrAdd(node, 1);
        return open.OrderBy(transition => visits[node] > MaxVisitsOfNode ? 0 : guide.GetDistanceToUntried(transition))
            .ThenBy(_ => random.Next()).First();
    }

    private Task AnswerAsync(Msg.Dialogue dialogue, IEnumerable<StoryTransition> transitions)
    {
        string[] offered = [.. from option in dialogue.Options where option.Conditions.All(demand => demand.Available) select option.Key];
        Assert.True(offered.Length > 0, $"The dialogue {dialogue.Key} has no available option");

        objective = null;
        StoryTransition chosen = Choose([.. transitions.Where(transition => offered.Contains(transition.Option!.Key))]);
        return CallAsync(Calls.SetQuestDialogueOption, chosen.Option!.Key);
    }

    private async Task FightQuestBattleAsync(IEnumerable<StoryTransition> transitions)
    {
        Assert.True(Player.Map.OnMap, $"Quest {activeQuest!.ID} requires a battle in town");

        await CallAsync(Calls.StartQuestFight);
        await FightAsync(win: Choose([.. transitions.Where(IsObjective)]).IsTriggeredBy(EventID.BattleWin));
    }

    private Task WorkOnAsync(QuestData.Condition cause) => EventID.NameOf((ushort)cause.EventID) switch
    {
        nameof(EventID.InteractiveReached) => VisitAsync(cause.EntityID),
        nameof(EventID.BattleWin) => HuntAsync(win: true),
        nameof(EventID.BattleLost) => HuntAsync(win: false),
        _ when Player.Map.OnMap => DriveHomeAsync(),
        nameof(EventID.DowntownEntered) => CallAsync(Calls.SetQuestDowntownEntry),
        nameof(EventID.LocationEntered) => StartExpeditionAsync(cause.EntityID),
        nameof(EventID.QuestActivated) => StartOfferedQuestAsync(),
        nameof(EventID.CharactersMatchRarity) => HireAsync(),
        nameof(EventID.PlayerHasItem) when cause.Type == (int)ConditionTypeEnum.Less => RemoveAsync(cause.EntityID),
        nameof(EventID.PlayerHasItem) => ObtainAsync(cause.EntityID, (int)cause.Value),
        string other => throw new NotSupportedException($"The player cannot cause the event {other}"),
    };

    private async Task StartOfferedQuestAsync()
    {
        int quest = (int)objective!.Quest.LocalID;
        Assert.Contains(Snapshot.NPCQuest, offer => offer.QuestId == quest);

        await ObtainRequiredItemsAsync();
        if (activeQuest is null) await CallAsync(Calls.SetPlayerQuestActivated, quest);
    }

    private async Task CallAsync(Call<Nothing, Nothing> call)
    {
        await game.CallAsync(call);
        ReadQuestUpdates();
    }

    private async Task CallAsync<TArgument, TResult>(Call<TArgument, TResult> call, TArgument argument)
    {
        await game.CallAsync(call, argument);
        ReadQuestUpdates();
    }

    private void ReadQuestUpdates()
    {
        foreach (Msg.QuestsResponse update in game.Connection.Pushes.Select(push => push.Argument).OfType<Msg.QuestsResponse>())
        {
            if (update.Quests.Count > 0) activeQuest = update.Quests.FirstOrDefault(quest => quest.IsActive);
        }
    }
}

using Brassfold.Cinderlot.Lib.Model.Quests;
using Brassfold.Cinderlot.Model.Fsm;
using Brassfold.Cinderlot.Model.Fsm.Battle;
using Brassfold.Cinderlot.Model.Fsm.Expedition;
using Brassfold.Cinderlot.Model.Fsm.LootSync;
using Brassfold.Cinderlot.Model.Fsm.Map;
using Brassfold.Cinderlot.Model.Quests;
using Brassfold.Cinderlot.Tests.Rules.Story;
using Brassfold.Cinderlot.View.Quests.QuestDialogue;
using Brassfold.Cinderlot.ViewModel.Quests;
using Cinderlot.Autoplay;

namespace Brassfold.Cinderlot.Tests.Play;

/// <summary>
/// Simulates a player who finishes every quest except for the endless ones. The quest's script shows which event the quest is waiting for,
/// and the player causes this event by clicks.
/// </summary>
/// <param name="game">The game of a logged-in player, on a host with developer tools.</param>
/// <param name="diary">Records what the player does.</param>
/// <param name="guide">Knows the quest steps and dialogue options that no player has used yet.</param>
/// <param name="pause">
/// After this number of actions, such as quest steps, dialogue options and turns, the player quits and returns immediately.
/// </param>
internal sealed partial class Completionist(TestClient game, Diary diary, StoryGuide guide, int pause) : AutoPlayer(game, diary)
{
    private const int MaxTasks = 400;

    private StoryTransition task = null!;
    private int stepCount;

    /// <summary>The player's data on the server.</summary>
    private Lib.Model.Player Record => Game.OnServer;

    /// <summary>The options of the current dialogue. Leaves out greetings, which a login does not restore.</summary>
    private string[] Answers =>
    [
        .. from answer in Game.Get<IDialogueViewModel>().Options.Value ?? []
           where answer is not IReadonlyQuestOptionViewModel
           select $"{answer.EntityID} {answer.IsAvailable}",
    ];

    /// <summary>
    /// Whether the player can log in again in this window of the story or of an expedition. This is not possible in the defeat window,
    /// because a login does not restore the map behind it.
    /// </summary>
    private bool IsOnTheRoad =>
        Game.Window is IQuestDialogueState or UserSelectSkillState or IVictoryState or ILootSyncState or IExpeditionReturnState;

    private bool IsTimeToRestart => ++stepCount % pause == 0;

    /// <summary>Plays until the player cannot continue any quest.</summary>
    public void Play()
    {
        try
        {
            ConnectPlayer();
            ReactUntilIdle();
            for (int tasks = 0; FindTask() is { } next; tasks++)
            {
                Require(tasks < MaxTasks, $"The player cannot finish {task}");
                task = next;
                Diary.RecordClick($"begins {task}");
                WorkOn(task.Cause!);
                if (IsTimeToRestart) RestartAndContinue();
            }

            RestartAndContinue();
        }
        catch (StuckException stuck)
        {
            Require(false, stuck.Message);
        }
    }

    protected override void React()
    {
        if (Reactions.Tutorial is not null) base.React();
        else if (IsOnTheRoad && IsTimeToRestart) Restart();
        else if (Game.Window is IQuestDialogueState && FindAnswer() is { } answer) Ui.Press(answer);
        else base.React();
    }

    /// <summary>
    /// Selects an option. In a greeting, this is the quest for which the player has come. In other dialogues, it is an option that no
    /// player has used yet, if there is one.
    /// </summary>
    private OptionView? FindAnswer()
    {
        IReadonlyDialogueOptionViewModel[] answers = [.. Game.Get<IDialogueViewModel>().Options.Value ?? []];
        OptionView[] shown = Ui.See<OptionView>();
        return shown.Length == answers.Length && answers.Where(answer => answer.IsAvailable).MaxBy(Appeal) is { } best
            ? shown[answers.IndexOf(best)]
            : null;

        bool Appeal(IReadonlyDialogueOptionViewModel answer) => answer is IReadonlyQuestOptionViewModel
            ? answer.ID == task.Quest.LocalID
            : guide.Untried.Any(transition => transition.Option?.Key == answer.EntityID);
    }

    private void RestartAndContinue()
    {
        Restart();
        ReactUntilIdle();
    }

    private void Restart()
    {
        // Does not log in again if this would continue a quest. Some quests wait for the player's arrival in town or at a quest marker,
        // and a login there counts as an arrival.
        if (Record.Quests.SelectMany(GetTransitions).Any(OpensOnArrival)) return;

        Diary.RecordClick("signs in again");
        string[] answers = Answers;
        Game.AssertSameAfterLogin();
        ConnectPlayer();
        Require(answers.SequenceEqual(Answers), $"The options were {string.Join(", ", answers)} and are now {string.Join(", ", Answers)}");
    }

    private void ConnectPlayer()
    {
        ConnectToGame();
        Record.Quests.Moved += guide.MarkAsUsed;
    }

    /// <summary>Whether a quest continues when the player arrives in town, or at the quest marker on the car's cell.</summary>
    private bool OpensOnArrival(StoryTransition transition) => Game.Place is IMapState
        ? transition.IsTriggeredBy(EventID.InteractiveReached) && FindChip(transition.Cause!.EntityID) == Game.CarCell
        : transition.IsTriggeredBy(EventID.DowntownEntered);

    /// <summary>Selects the next quest step. Prefers steps at the player's current place.</summary>
    private StoryTransition? FindTask() => Record.Quests.Select(FindTask).OfType<StoryTransition>()
        .OrderByDescending(IsHere)
        .ThenBy(transition => transition.IsTriggeredBy(EventID.InteractiveReached))
        .FirstOrDefault();

    /// <summary>
    /// Finds the next step of a quest. Chooses a dialogue with the character who gave the quest only if there is no other step, because
    /// this character only repeats the task.
    /// </summary>
    private StoryTransition? FindTask(IQuest quest) =>
        GetTransitions(quest).Where(IsTask).OrderBy(transition => transition.IsTriggeredBy(EventID.QuestActivated)).FirstOrDefault();

    private IEnumerable<StoryTransition> GetTransitions(IQuest quest) => guide.GetTransitions(quest.ID, quest.Current);

    /// <summary>
    /// Whether the player can cause this step. Leaves out steps of the quest about the lamps that have already been played, because this
    /// quest repeats endlessly.
    /// </summary>
    private bool IsTask(StoryTransition transition) =>
        transition.Cause is not null
        && !transition.IsTriggeredBy(EventID.QuestHasStage) && !transition.IsTriggeredBy(EventID.BattleLost)
        && !transition.IsTriggeredBy(EventID.LocationEntered)
        && (transition.Quest.LocalID != StoryGuide.LampRound || guide.Untried.Contains(transition));

    private bool IsHere(StoryTransition transition) =>
        transition.IsTriggeredBy(EventID.InteractiveReached) && FindChip(transition.Cause!.EntityID) is not null;

    private Int2? FindChip(string key) => Record.Map.Current?.Quests.Find(chip => chip.Key == key)?.Position;
}

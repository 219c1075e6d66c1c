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

/// <summary>A player who finishes every quest. What each waits for he knows from its script, and he brings it about by presses.</summary>
/// <param name="game">Signed in, with a host that takes developers' gifts.</param>
/// <param name="diary">Notes what he does.</param>
/// <param name="guide">Leads him to the answers that no player before him has given.</param>
/// <param name="pause">He leaves the game after so many errands, answers and turns, and at once comes back.</param>
internal sealed partial class Completionist(TestClient game, Diary diary, StoryGuide guide, int pause) : Person(game, diary)
{
    private const int MostErrands = 400;

    private Way errand = null!;
    private int moments;

    /// <summary>What the server holds of him.</summary>
    private Lib.Model.Player Record => Game.OnServer;

    /// <summary>What he can say in a talk of the story. Greetings are forgotten.</summary>
    private string[] Answers =>
    [
        .. from answer in Game.Get<IDialogueViewModel>().Options.Value ?? []
           where answer is not IReadonlyQuestOptionViewModel
           select $"{answer.EntityID} {answer.IsAvailable}",
    ];

    /// <summary>
    /// In a window of the story or of an expedition, from where a login leads back to the map or to the town square. A lost map is still
    /// there while the defeat is told, and would be missed.
    /// </summary>
    private bool IsOnTheRoad =>
        Game.Window is IQuestDialogueState or UserSelectSkillState or IVictoryState or ILootSyncState or IExpeditionReturnState;

    private bool IsTimeToLeave => ++moments % pause == 0;

    /// <summary>Plays until no quest has anything left for him to do.</summary>
    public void Play()
    {
        try
        {
            Begin();
            Attend();
            for (int errands = 0; FindErrand() is { } next; errands++)
            {
                Require(errands < MostErrands, $"He gets no further with {errand}");
                errand = next;
                Diary.Tapped($"sets about {errand}");
                WorkOn(errand.Cause!);
                if (IsTimeToLeave) LeaveAndReturn();
            }

            LeaveAndReturn();
        }
        catch (StuckException stuck)
        {
            Require(false, stuck.Message);
        }
    }

    protected override void React()
    {
        if (Habits.Lesson is not null) base.React();
        else if (IsOnTheRoad && IsTimeToLeave) Restart();
        else if (Game.Window is IQuestDialogueState && FindAnswer() is { } answer) Hand.Press(answer);
        else base.React();
    }

    /// <summary>Whoever greets him is asked for the quest that he has come for. Else he says what nobody has said yet.</summary>
    private OptionView? FindAnswer()
    {
        IReadonlyDialogueOptionViewModel[] answers = [.. Game.Get<IDialogueViewModel>().Options.Value ?? []];
        OptionView[] shown = Hand.See<OptionView>();
        return shown.Length == answers.Length && answers.Where(answer => answer.IsAvailable).MaxBy(Appeal) is { } best
            ? shown[answers.IndexOf(best)]
            : null;

        bool Appeal(IReadonlyDialogueOptionViewModel answer) => answer is IReadonlyQuestOptionViewModel
            ? answer.ID == errand.Quest.LocalID
            : guide.Untried.Any(way => way.Answer?.Key == answer.EntityID);
    }

    private void LeaveAndReturn()
    {
        Restart();
        Attend();
    }

    private void Restart()
    {
        // Whoever signs in arrives anew, and so moves on what waits for that.
        if (Record.Quests.SelectMany(WaysOutOf).Any(OpensOnArrival)) return;

        Diary.Tapped("signs in again");
        string[] answers = Answers;
        Game.AssertSameAfterLogin();
        Begin();
        Require(answers.SequenceEqual(Answers), $"He could answer {string.Join(", ", answers)}, and now {string.Join(", ", Answers)}");
    }

    private void Begin()
    {
        SitDown();
        Record.Quests.Moved += guide.Note;
    }

    /// <summary>In town, or at what stands under his car.</summary>
    private bool OpensOnArrival(Way way) => Game.Place is IMapState
        ? way.OpensOn(EventID.InteractiveReached) && FindChip(way.Cause!.EntityID) == Game.CarCell
        : way.OpensOn(EventID.DowntownEntered);

    /// <summary>First what is near at hand: the marks on the map, or the errands in town.</summary>
    private Way? FindErrand() => Record.Quests.Select(FindErrand).OfType<Way>()
        .OrderByDescending(IsHere)
        .ThenBy(way => way.OpensOn(EventID.InteractiveReached))
        .FirstOrDefault();

    /// <summary>What a quest waits for. Who has given it only reminds him of that, unless there is nothing else to do.</summary>
    private Way? FindErrand(IQuest quest) =>
        WaysOutOf(quest).Where(IsErrand).OrderBy(way => way.OpensOn(EventID.QuestActivated)).FirstOrDefault();

    private IEnumerable<Way> WaysOutOf(IQuest quest) => guide.WaysOutOf(quest.ID, quest.Current);

    /// <summary>The lamps would need him for ever, and he goes round once.</summary>
    private bool IsErrand(Way way) =>
        way.Cause is not null
        && !way.OpensOn(EventID.QuestHasStage) && !way.OpensOn(EventID.BattleLost) && !way.OpensOn(EventID.LocationEntered)
        && (way.Quest.LocalID != StoryGuide.LampRound || guide.Untried.Contains(way));

    private bool IsHere(Way way) => way.OpensOn(EventID.InteractiveReached) && FindChip(way.Cause!.EntityID) is not null;

    private Int2? FindChip(string key) => Record.Map.Current?.Quests.Find(chip => chip.Key == key)?.Position;
}

using System.Runtime.CompilerServices;
using Brassfold.Cinderlot.Model.Fsm;
using Brassfold.Cinderlot.Model.Fsm.Arena;
using Brassfold.Cinderlot.Model.Fsm.Battle;
using Brassfold.Cinderlot.Model.Fsm.Downtown;
using Brassfold.Cinderlot.Model.Fsm.LootSync;
using Brassfold.Cinderlot.Model.Fsm.Map;
using Brassfold.Cinderlot.Model.Fsm.Workshop;
using Brassfold.Cinderlot.ViewModel;
using Brassfold.Cinderlot.ViewModel.Downtown;
using Brassfold.Cinderlot.ViewModel.Quests;
using Cinderlot.Autoplay;

namespace Brassfold.Cinderlot.Tests.Play;

/// <summary>
/// Simulates a player who follows all tutorials and clicks only visible controls. Each subclass decides what the player wants to achieve.
/// </summary>
/// <remarks>
/// The player reads the screen through the view-models and models. Each click takes time on the shared clock, so that the diary shows how
/// long a person would need.
/// </remarks>
internal abstract partial class AutoPlayer
{
    private const int MaxReactions = 1500;
    private const double Frame = 0.1;

    private static readonly TimeSpan ClickTime = TimeSpan.FromSeconds(1.5);
    private static readonly TimeSpan ReadingTime = TimeSpan.FromSeconds(6);

    private readonly ServerRecord record;
    private CarDriver driver = null!;

    protected AutoPlayer(TestClient game, Diary diary)
    {
        Game = game;
        Diary = diary;
        record = new ServerRecord(game);
        ConnectToGame();
    }

    protected TestClient Game { get; }

    protected Diary Diary { get; }

    protected UiDriver Ui { get; private set; } = null!;

    protected PlayerReactions Reactions { get; private set; } = null!;

    protected IEnumerable<IQuestLogItemViewModel> Tasks => Game.Get<IQuestLogWindowViewModel>().Quests;

    protected string[] QuestLog => [.. Tasks.Select(task => Read($"{task.DescriptionKey.Value}_shortdesc"))];

    /// <summary>Connects the player to the running game. Call this after each start of the game.</summary>
    protected void ConnectToGame()
    {
        Ui = new UiDriver(Game.Stage, Pass);
        Reactions = new PlayerReactions(Ui);
        driver = new CarDriver(Ui);
    }

    protected string Read(string key) => Game.Get<ILocalization>().GetText(key);

    /// <summary>Clicks the control with this text, and reacts to everything that follows.</summary>
    protected void Press(string key, Component? within = null) => Do(() => Ui.Press(key, within), key);

    protected void Press(Component target, [CallerArgumentExpression(nameof(target))] string what = "") =>
        Do(() => Ui.Press(target), what);

    protected void Do(Action act, string what)
    {
        ActAndRecord(act, ClickTime, what);
        ReactUntilIdle();
    }

    protected void Wait(TimeSpan time)
    {
        Do(End, $"waits {time}");

        void End()
        {
            if (time > TimeSpan.Zero) Game.Advance(time);
            Ui.Wait(1);
        }
    }

    /// <summary>
    /// Follows tutorials, dialogues, drives, battles and everything else that requires a reaction, until the player can decide what to do
    /// next.
    /// </summary>
    protected void ReactUntilIdle()
    {
        for (int presses = 0; presses < MaxReactions; presses++)
        {
            if (Reactions.IsBusy)
            {
                Watch();
                Reactions.React();
                continue;
            }

            IReadOnlyState? window = Game.Window;
            string? tutorial = Reactions.Tutorial;
            if (!Reactions.RequiresReaction) return;

            bool reads = tutorial is not null || window is IQuestDialogueState;
            bool fights = window is UserSelectSkillState;
            ActAndRecord(React, reads ? ReadingTime : fights ? TimeSpan.Zero : ClickTime, tutorial ?? "answers");
            RecordReaction(window, tutorial);
        }

        Require(false, "The game requires reactions without end");
    }

    /// <summary>Lets a subclass watch the screen regularly while the game is busy. Does nothing by default.</summary>
    protected virtual void Watch()
    {
    }

    /// <summary>Does what the current window requires, for example selects a dialogue option.</summary>
    protected virtual void React() => Reactions.React();

    /// <summary>Lets a subclass check the player's record on the server after a click.</summary>
    protected virtual void CheckRecord(SavedPlayer saved)
    {
    }

    protected virtual void RecordReaction(IReadOnlyState? window, string? tutorial)
    {
        PlayerAction? action = window switch
        {
            _ when tutorial == "tutorial_warehouse_s3" => PlayerAction.Recycle,
            _ when tutorial is not null => PlayerAction.Tutorial,
            IQuestDialogueState => PlayerAction.Dialogue,
            IVictoryState => PlayerAction.Victory,
            IBattleResultState => PlayerAction.ArenaBattle,
            ILootSyncState => PlayerAction.Loot,
            ICraftResultState => PlayerAction.Craft,
            _ => null,
        };
        if (action is { } done) Diary.RecordAction(done);
    }

    protected bool IsOpen<TBuilding>() where TBuilding : IBuildingViewModel => !Game.Get<TBuilding>().IsLocked.Value;

    /// <summary>Opens a building, performs the given actions there, and returns to the town if they have not started a trip.</summary>
    protected void Visit<TBuilding>(Action business) where TBuilding : IBuildingViewModel
    {
        Press(Game.Get<TBuilding>().NameKey);
        business();
        for (int presses = 0; Game.Window is not DowntownEntryState && Game.Place is not IMapState; presses++)
        {
            Require(presses < 8, "The player cannot return to the town");
            GoBack();
        }
    }

    protected void GoBack() => Do(Ui.GoBack, "goes back");

    protected void BackTo<TState>()
    {
        for (int presses = 0; Game.Window is not TState; presses++)
        {
            Require(presses < 5, $"The player cannot return to {typeof(TState).Name}");
            GoBack();
        }
    }

    protected bool CanPay(IPriceItemViewModel price, string purpose)
    {
        foreach (IPriceUnitViewModel unit in price.PriceUnits.Where(unit => !unit.IsEnough.Value))
            Diary.RecordShortage($"{Read(unit.NameKey)} for {purpose}");
        return price.CanPayPrice.Value;
    }

    protected void Require(bool condition, string message)
    {
        if (!condition) Assert.Fail($"{message}, in {Game.Place}, {Game.Window}");
    }

    private void ActAndRecord(Action act, TimeSpan thought, string what)
    {
        Diary.RecordClick(what);
        act();
        Game.Advance(thought);
        CompareWithServer();
        Diary.Update(QuestLog);
    }

    /// <summary>
    /// Fails if the client's data differs from the server's record. Runs after every click, so that the last click in the diary is the one
    /// that caused the difference.
    /// </summary>
    private void CompareWithServer()
    {
        // During a turn, the client has already applied the turn and the server has not.
        if (Game.Place is BattleState && Reactions.IsBusy) return;

        SavedPlayer saved = record.Read();
        List<string> differences = record.FindDifferences(saved);
        Require(differences.Count == 0, string.Join('\n', differences.Take(20)));
        CheckRecord(saved);
    }

    /// <summary>Moves the screen and the shared clock forward together, regardless of the computer's speed.</summary>
    private void Pass(double seconds)
    {
        for (double passed = 0; passed < seconds; passed += Frame)
        {
            Game.Stage.Step(Frame);
            Game.Host.Clock.Advance(TimeSpan.FromSeconds(Frame));
        }

        Game.Settle();
    }
}

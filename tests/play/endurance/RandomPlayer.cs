using System.Diagnostics;
using System.Diagnostics.CodeAnalysis;
using Brassfold.Cinderlot.Model.Client;
using Brassfold.Cinderlot.Model.Fsm.Battle;
using Brassfold.Cinderlot.Model.Fsm.Downtown;
using Brassfold.Cinderlot.Model.Fsm.Map;
using Brassfold.Cinderlot.Model.Map;
using Brassfold.Cinderlot.ViewModel.Map;
using Cinderlot.Autoplay;
using Cinderlot.Engine.Ui;

namespace Brassfold.Cinderlot.Tests.Play;

/// <summary>
/// Simulates a player without a plan, who clicks, holds, drags and types at random. Sometimes, the connection is lost or the game restarts.
/// </summary>
/// <remarks>The player prefers controls that all players have rarely clicked, and so reaches the most distant windows.</remarks>
internal sealed partial class RandomPlayer
{
    private const double Frame = 0.1;
    private const int MaxLastActions = 40;
    private const int ActionsBeforeEscape = 12;
    private const int MaxReactions = 1500;

    /// <summary>
    /// After this number of actions in one window, the player does what a sensible player would do. After twice this number, the test
    /// fails. Does not apply to the main windows of the town and the map.
    /// </summary>
    private const int ActionsBeforeReaction = 150;

    private static readonly TimeSpan LoadTimeout = TimeSpan.FromMinutes(3);

    private static readonly Key[] Keys = [.. Enum.GetValues<Key>().Except([Key.None])];

    private static readonly string[] Words = ["7", "250", "rifle", "quest", "Aunt Goat", "-1", "\u00e9\u4e16 <b>", new('w', 60)];

    private readonly TestClient game;
    private readonly System.Random random;
    private readonly Action startOver;
    private readonly Queue<string> lastActions = [];
    private readonly ActionCoverage coverage;
    private readonly (int Weight, string Name, Action Do)[] actions;
    private (IReadOnlyState?, IReadOnlyState?) lastWindow;
    private int actionsInWindow;
    private long playerId;
    private UiDriver ui;
    private PlayerReactions reactions;

    /// <param name="game">The game to play.</param>
    /// <param name="random">Selects the player's actions.</param>
    /// <param name="coverage">Counts the actions of all players in this run.</param>
    /// <param name="startOver">Starts the game with the record that the player had at the beginning.</param>
    public RandomPlayer(TestClient game, System.Random random, ActionCoverage coverage, Action startOver)
    {
        this.game = game;
        this.random = random;
        this.coverage = coverage;
        this.startOver = startOver;
        ConnectToGame();
        actions =
        [
            (20, "drives", Drive),
            (6, "sends a squad", SendSquad),
            (60, "clicks", () => ClickSomething()),
            (8, "double-clicks", DoubleClick),
            (5, "clicks without responses", ClickWithoutResponses),
            (6, "holds", () => ClickSomething(seconds: 2.5)),
            (12, "scrolls and clicks", ScrollAndClick),
            (6, "drags", Drag),
            (5, "clicks anywhere", () => Press(Anywhere)),
            (6, "goes back", () => game.Stage.Press(Key.Escape)),
            (4, "presses a key", () => game.Stage.Press(Keys[random.Next(Keys.Length)])),
            (2, "types", () => game.Stage.Type(Words[random.Next(Words.Length)])),
            (3, "turns the wheel", TurnWheel),
            (12, "reacts", () => React()),
            (3, "waits", LetTimePass),
            (2, "loses the connection", CutConnection),
            (1, "minimises the window", MinimiseWindow),
            (1, "resizes the window", ResizeWindow),
        ];
    }

    public string LastActions => string.Join('\n', lastActions);

    private bool IsInGame =>
        game.Place is not (null or ILoadingState or IPrivacyPolicyState or ISwitchAccountState)
        && game.Window is not (IConnectionPendingState or IConnectionLostState) && game.Get<IClient>().Session is { IsPlayerLoaded: true };

    /// <summary>Does one random action, and does not always wait for the server's response.</summary>
    public void Act()
    {
        DoRandomAction();
        Pass(random.Next(4) * Frame);
        game.Stage.Display.Render();
        if (random.Next(3) > 0) WaitUntilReady();
        LeaveWindow();
        if (IsInGame && game.PlayerId != playerId) StartOver();
    }

    /// <summary>Waits until the game is connected and has received all responses.</summary>
    public void WaitUntilReady()
    {
        RestoreConnection();
        long start = Stopwatch.GetTimestamp();
        while (!IsInGame)
        {
            if (Stopwatch.GetElapsedTime(start) > LoadTimeout) throw new StuckException("The game does not reconnect");

            if (game.Place is IConnectionLostState && ui.Sees("connection_lost_reconnect")) ui.Press("connection_lost_reconnect");
            else if (game.Place is not (IPrivacyPolicyState or ISwitchAccountState) || !reactions.React()) Pass(Frame);
            game.RunFrames(3);
            Thread.Sleep(1);
        }

        game.Settle();
    }

    /// <summary>Restarts the game, either after closing all windows or in the middle of an action.</summary>
    public void Restart()
    {
        RecordAction("restarts the game");
        if (random.Next(2) == 0)
        {
            LogIn();
            return;
        }

        FinishReactions();
        if (game.Place is IMapState && IsMovedByLogin(game.Get<IMapViewModel>().CurrentLocation))
        {
            LogIn();
            return;
        }

        game.AssertSameAfterLogin();
        ConnectToGame();
    }

    private void LogIn()
    {
        RestoreConnection();
        game.LogIn();
        ConnectToGame();
    }

    /// <summary>
    /// Resets the player's record to the beginning of the simulation. This is needed after a logout, because most of the game is locked for
    /// a new player.
    /// </summary>
    private void StartOver()
    {
        RecordAction("starts over");
        RestoreConnection();
        startOver();
        ConnectToGame();
    }

    [MemberNotNull(nameof(ui), nameof(reactions))]
    private void ConnectToGame()
    {
        coverage.Follow(game);
        playerId = game.PlayerId;
        reactions = new PlayerReactions(ui = new UiDriver(game.Stage, Pass));
    }

    /// <summary>
    /// Whether a login moves the car or starts a dialogue. On the tutorial map, the tutorial returns the car to the cell where
    /// the tutorial begins. If the car is at a quest marker, the marker's dialogue starts again.
    /// </summary>
    private bool IsMovedByLogin(ILocationViewModel location) =>
        game.Get<IMapModel>().CurrentLocation.Value?.Key == MapHelper.TutorialMapKey
        || location.Quests.Any(marker => marker.Position == location.CarPositionInMatrix.Value);

    /// <summary>
    /// Finishes battles, dialogues and tutorials, and closes all windows. After that, a login must restore the same state.
    /// </summary>
    private void FinishReactions()
    {
        // After a battle, the car may continue its drive with a delay. Therefore, the loop ends only after four checks in a row at which
        // the game requires no reaction.
        bool hasReturned = false;
        for (int answers = 0, pauses = 0; pauses < 4; answers++)
        {
            if (answers == MaxReactions) throw new StuckException("The game requires reactions without end");

            RecordAction($"finishes {reactions.Tutorial}");
            bool isBusy = React();
            bool isOut = game.Window is DowntownEntryState or IStayOnMapState;
            if (!isBusy && !isOut) game.Stage.Press(Key.Escape);
            pauses = isBusy || !isOut ? 0 : pauses + 1;
            hasReturned &= !isBusy;
            if (pauses == 4 && !hasReturned && game.Window is DowntownEntryState)
            {
                // Some dialogues and tutorials begin when the player returns to the town. A login would also start them, so the player
                // opens and closes the settings first.
                game.Get<INestedStateMachine>().Event(DowntownEntryState.OpenSettings);
                (hasReturned, pauses) = (true, 0);
            }

            Pass(3 * Frame);
        }

        WaitUntilReady();
    }

    private void DoRandomAction()
    {
        // With random clicks alone, hardly any battle would end.
        if (game.Place is BattleState && random.Next(2) == 0)
        {
            coverage.AddAction("fights");
            React();
            return;
        }

        int draw = random.Next(actions.Sum(action => action.Weight));
        (_, string name, Action act) = actions.First(action => (draw -= action.Weight) < 0);
        coverage.AddAction(name);
        RecordAction(name);
        act();
    }

    private void RecordAction(string action)
    {
        string entry = $"{game.Place?.GetType().Name}, {game.Window?.GetType().Name}: {action}";
        if (entry == lastActions.LastOrDefault()) return;

        if (lastActions.Count == MaxLastActions) lastActions.Dequeue();
        lastActions.Enqueue(entry);
    }

    private void LeaveWindow()
    {
        (IReadOnlyState?, IReadOnlyState?) here = (game.Place, game.Window);
        actionsInWindow = here == lastWindow ? actionsInWindow + 1 : 0;
        lastWindow = here;
        if (actionsInWindow > ActionsBeforeEscape && random.Next(6) == 0) game.Stage.Press(Key.Escape);
        if (actionsInWindow < ActionsBeforeReaction || game.Window is DowntownEntryState or IStayOnMapState) return;

        if (actionsInWindow > 2 * ActionsBeforeReaction) throw new StuckException("The player cannot leave this window");
        if (!React()) game.Stage.Press(Key.Escape);
        WaitUntilReady();
    }

    /// <summary>Does what a sensible player would do. Returns false if the game requires no reaction and is not busy.</summary>
    private bool React()
    {
        WaitUntilReady();
        return reactions.React();
    }

    private void Pass(double seconds)
    {
        for (double passed = 0; passed < seconds; passed += Frame)
        {
            game.Stage.Step(Frame);
            game.Host.Clock.Advance(TimeSpan.FromSeconds(Frame));
        }

        game.Host.CheckLog();
    }
}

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
/// Simulates a player without a plan, who clicks, holds, drags and types at random. Sometimes, the connection or the program fails.
/// </summary>
/// <remarks>The player prefers controls that all players have rarely clicked, and so reaches the most distant windows.</remarks>
internal sealed partial class Wanderer
{
    private const double Frame = 0.1;
    private const int DeedsRemembered = 40;
    private const int Patience = 12;
    private const int MostAnswers = 1500;

    /// <summary>
    /// After this number of actions in one window, the player does what a sensible player would do. After twice this number, the test
    /// fails.
    /// </summary>
    private const int Restless = 150;

    private static readonly TimeSpan LongestLoad = TimeSpan.FromMinutes(1);

    private static readonly Key[] Keys = [.. Enum.GetValues<Key>().Except([Key.None])];

    private static readonly string[] Words = ["7", "250", "rifle", "quest", "Aunt Goat", "-1", "\u00e9\u4e16 <b>", new('w', 60)];

    private readonly TestClient game;
    private readonly System.Random dice;
    private readonly Action beginAgain;
    private readonly Queue<string> lastDeeds = [];
    private readonly Atlas atlas;
    private readonly (int Weight, string Name, Action Do)[] deeds;
    private (IReadOnlyState?, IReadOnlyState?) whereabouts;
    private int deedsHere;
    private long playerId;
    private UiDriver ui;
    private PlayerReactions reactions;

    /// <param name="game">The game to play.</param>
    /// <param name="dice">Selects the player's actions.</param>
    /// <param name="atlas">What all players of this run have done.</param>
    /// <param name="beginAgain">Starts the game with the record that the player had at the beginning.</param>
    public Wanderer(TestClient game, System.Random dice, Atlas atlas, Action beginAgain)
    {
        this.game = game;
        this.dice = dice;
        this.atlas = atlas;
        this.beginAgain = beginAgain;
        Attend();
        deeds =
        [
            (20, "drives", Drive),
            (6, "sends a squad", SendSquad),
            (60, "presses", () => PressSomething()),
            (8, "presses twice in haste", PressInHaste),
            (5, "presses on while no answer comes", PressOnUnanswered),
            (6, "holds", () => PressSomething(seconds: 2.5)),
            (12, "looks further down", PressOutOfSight),
            (6, "drags", Drag),
            (5, "presses anywhere", () => Press(Anywhere)),
            (6, "goes back", () => game.Stage.Press(Key.Escape)),
            (4, "presses a key", () => game.Stage.Press(Keys[dice.Next(Keys.Length)])),
            (2, "types", () => game.Stage.Type(Words[dice.Next(Words.Length)])),
            (3, "turns the wheel", TurnWheel),
            (12, "does what is asked", () => React()),
            (3, "waits", LetTimePass),
            (2, "loses the line", CutLine),
            (1, "puts the window away", PutWindowAway),
            (1, "changes the window's size", ChangeSize),
        ];
    }

    public string Story => string.Join('\n', lastDeeds);

    private bool IsInGame =>
        game.Place is not (null or ILoadingState or IPrivacyPolicyState or ISwitchAccountState)
        && game.Window is not (IConnectionPendingState or IConnectionLostState) && game.Get<IClient>().Session is { IsPlayerLoaded: true };

    /// <summary>Does one random action, and does not always wait for the server's response.</summary>
    public void Act()
    {
        DoAnything();
        Pass(dice.Next(4) * Frame);
        game.Stage.Display.Render();
        if (dice.Next(3) > 0) Rest();
        FindWayOut();
        if (IsInGame && game.PlayerId != playerId) BeginAgain();
    }

    /// <summary>Waits until the game is connected and has received all responses.</summary>
    public void Rest()
    {
        RestoreLine();
        long start = Stopwatch.GetTimestamp();
        while (!IsInGame)
        {
            if (Stopwatch.GetElapsedTime(start) > LongestLoad) throw new StuckException("The game does not reconnect");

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
        Remember("starts the program again");
        if (dice.Next(2) == 0)
        {
            LogIn();
            return;
        }

        FinishWhatIsAsked();
        if (game.Place is IMapState && IsMovedByLogin(game.Get<IMapViewModel>().CurrentLocation))
        {
            LogIn();
            return;
        }

        game.AssertSameAfterLogin();
        Attend();
    }

    private void LogIn()
    {
        RestoreLine();
        game.LogIn();
        Attend();
    }

    /// <summary>
    /// After a logout, the player is new, and most of the game would stay locked. So this resets the record to the beginning.
    /// </summary>
    private void BeginAgain()
    {
        Remember("begins again");
        RestoreLine();
        beginAgain();
        Attend();
    }

    [MemberNotNull(nameof(ui), nameof(reactions))]
    private void Attend()
    {
        atlas.Follow(game);
        playerId = game.PlayerId;
        reactions = new PlayerReactions(ui = new UiDriver(game.Stage, Pass));
    }

    /// <summary>
    /// Whether a login changes the position of the car or starts a dialogue. The tutorial on the first map drives the car back to its
    /// start, and a character at the car's position speaks again.
    /// </summary>
    private bool IsMovedByLogin(ILocationViewModel land) =>
        game.Get<IMapModel>().CurrentLocation.Value?.Key == MapHelper.TutorialMapKey
        || land.Quests.Any(mark => mark.Position == land.CarPositionInMatrix.Value);

    /// <summary>
    /// Finishes battles, dialogues and tutorials, and closes all windows. After that, a login must restore the same state.
    /// </summary>
    private void FinishWhatIsAsked()
    {
        // After a battle, the car may continue its drive with a delay. A tutorial may also begin only where a login takes the player.
        bool hasComeBack = false;
        for (int answers = 0, pauses = 0; pauses < 4; answers++)
        {
            if (answers == MostAnswers) throw new StuckException("The game does not stop asking for reactions");

            Remember($"finishes {reactions.Tutorial}");
            bool isBusy = React();
            bool isOut = game.Window is DowntownEntryState or IStayOnMapState;
            if (!isBusy && !isOut) game.Stage.Press(Key.Escape);
            pauses = isBusy || !isOut ? 0 : pauses + 1;
            hasComeBack &= !isBusy;
            if (pauses == 4 && !hasComeBack && game.Window is DowntownEntryState)
            {
                // Some dialogues begin when the player returns to the town. A login also counts as a return.
                game.Get<INestedStateMachine>().Event(DowntownEntryState.OpenSettings);
                (hasComeBack, pauses) = (true, 0);
            }

            Pass(3 * Frame);
        }

        Rest();
    }

    private void DoAnything()
    {
        // With random clicks alone, hardly any battle would end.
        if (game.Place is BattleState && dice.Next(2) == 0)
        {
            atlas.NoteDeed("fights");
            React();
            return;
        }

        int draw = dice.Next(deeds.Sum(deed => deed.Weight));
        (_, string name, Action act) = deeds.First(deed => (draw -= deed.Weight) < 0);
        atlas.NoteDeed(name);
        Remember(name);
        act();
    }

    private void Remember(string deed)
    {
        string entry = $"{game.Place?.GetType().Name}, {game.Window?.GetType().Name}: {deed}";
        if (entry == lastDeeds.LastOrDefault()) return;

        if (lastDeeds.Count == DeedsRemembered) lastDeeds.Dequeue();
        lastDeeds.Enqueue(entry);
    }

    private void FindWayOut()
    {
        (IReadOnlyState?, IReadOnlyState?) here = (game.Place, game.Window);
        deedsHere = here == whereabouts ? deedsHere + 1 : 0;
        whereabouts = here;
        if (deedsHere > Patience && dice.Next(6) == 0) game.Stage.Press(Key.Escape);
        if (deedsHere < Restless || game.Window is DowntownEntryState or IStayOnMapState) return;

        if (deedsHere > 2 * Restless) throw new StuckException("The player cannot leave this window");
        if (!React()) game.Stage.Press(Key.Escape);
        Rest();
    }

    /// <summary>Does what a sensible player would do. Returns false if the game requires no reaction.</summary>
    private bool React()
    {
        Rest();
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

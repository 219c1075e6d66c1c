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

/// <summary>A player without a purpose: he presses, holds, drags and types at random, and at times his line or his program fails.</summary>
/// <remarks>What he and those before him have pressed least draws him most, so that he comes to the farthest windows.</remarks>
internal sealed partial class Wanderer
{
    private const double Frame = 0.1;
    private const int DeedsRemembered = 40;
    private const int Patience = 12;
    private const int MostAnswers = 1500;

    /// <summary>After so many deeds in one window he tries all that a sensible player would, and after twice as many he is stuck.</summary>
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
    private Hand hand;
    private Habits habits;

    /// <param name="game">Where he stands.</param>
    /// <param name="dice">What he does next.</param>
    /// <param name="atlas">What those before him have seen.</param>
    /// <param name="beginAgain">Starts the program with all that he owned at first.</param>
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

    /// <summary>Does one thing, and does not always await the server's answer.</summary>
    public void Act()
    {
        DoAnything();
        Pass(dice.Next(4) * Frame);
        game.Stage.Display.Render();
        if (dice.Next(3) > 0) Rest();
        FindWayOut();
        if (IsInGame && game.PlayerId != playerId) BeginAgain();
    }

    /// <summary>Waits until the game is connected and silent.</summary>
    public void Rest()
    {
        RestoreLine();
        long start = Stopwatch.GetTimestamp();
        while (!IsInGame)
        {
            if (Stopwatch.GetElapsedTime(start) > LongestLoad) throw new StuckException("The game never comes back");

            if (game.Place is IConnectionLostState && hand.Sees("connection_lost_reconnect")) hand.Press("connection_lost_reconnect");
            else if (game.Place is not (IPrivacyPolicyState or ISwitchAccountState) || !habits.React()) Pass(Frame);
            game.RunFrames(3);
            Thread.Sleep(1);
        }

        game.Settle();
    }

    /// <summary>Starts the program again, in good order or in the middle of whatever was going on.</summary>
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

    /// <summary>Who has signed out is a beginner now, and most of the game would stay closed to him.</summary>
    private void BeginAgain()
    {
        Remember("begins again");
        RestoreLine();
        beginAgain();
        Attend();
    }

    [MemberNotNull(nameof(hand), nameof(habits))]
    private void Attend()
    {
        atlas.Follow(game);
        playerId = game.PlayerId;
        habits = new Habits(hand = new Hand(game.Stage, Pass));
    }

    /// <summary>The first land's lesson drives the car back to its beginning, and whoever stands at the car's cell speaks again.</summary>
    private bool IsMovedByLogin(ILocationViewModel land) =>
        game.Get<IMapModel>().CurrentLocation.Value?.Key == MapHelper.TutorialMapKey
        || land.Quests.Any(mark => mark.Position == land.CarPositionInMatrix.Value);

    /// <summary>Ends fights, talks and lessons and leaves all windows, after which a login must bring the same back.</summary>
    private void FinishWhatIsAsked()
    {
        // After a fight the car may drive on, but not at once, and a lesson may wait for him where a login takes him.
        bool hasComeBack = false;
        for (int answers = 0, pauses = 0; pauses < 4; answers++)
        {
            if (answers == MostAnswers) throw new StuckException("The game never lets go of the player");

            Remember($"finishes {habits.Lesson}");
            bool isBusy = React();
            bool isOut = game.Window is DowntownEntryState or IStayOnMapState;
            if (!isBusy && !isOut) game.Stage.Press(Key.Escape);
            pauses = isBusy || !isOut ? 0 : pauses + 1;
            hasComeBack &= !isBusy;
            if (pauses == 4 && !hasComeBack && game.Window is DowntownEntryState)
            {
                // Some talks wait until he comes back to the town, and a login counts as that.
                game.Get<INestedStateMachine>().Event(DowntownEntryState.OpenSettings);
                (hasComeBack, pauses) = (true, 0);
            }

            Pass(3 * Frame);
        }

        Rest();
    }

    private void DoAnything()
    {
        // Left to chance alone, hardly a fight would end.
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

        if (deedsHere > 2 * Restless) throw new StuckException("There is no way out");
        if (!React()) game.Stage.Press(Key.Escape);
        Rest();
    }

    /// <summary>Does what a sensible player would; false if nothing asks for him.</summary>
    private bool React()
    {
        Rest();
        return habits.React();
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

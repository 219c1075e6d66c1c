using System.Numerics;
using Brassfold.Cinderlot.Model.Client;
using Brassfold.Cinderlot.Model.Fsm;
using Brassfold.Cinderlot.Model.Fsm.Downtown;
using Brassfold.Cinderlot.Model.Fsm.Map;
using Brassfold.Cinderlot.ViewModel.Map;
using Brassfold.Common.View;
using Brassfold.Common.ViewModel.Fsm;
using Cinderlot.Autoplay;
using Cinderlot.Engine.Ui;

namespace Brassfold.Cinderlot.Tests.Play;

/// <summary>A player without a purpose: he presses, holds, drags and types at random, and his line and his program fail him now and then.</summary>
/// <remarks>What he has pressed least draws him most, so that he comes to the farthest windows. The same dice play the same again.</remarks>
internal sealed class Wanderer
{
    private const double Frame = 0.1;
    private const int DeedsRemembered = 40;
    private const int Patience = 12;
    private const int MostAnswers = 1500;

    /// <summary>After so many deeds in one window he tries all that a sensible player would, and after twice as many he is stuck.</summary>
    private const int Restless = 150;

    // The last of the developers' panels provokes failures, and is left alone.
    private static readonly Key[] Keys = [.. Enum.GetValues<Key>().Except([Key.None, Key.F7])];

    private static readonly string[] Words = ["7", "250", "rifle", "quest", "Aunt Goat", "-1", "\u00e9\u4e16 <b>", new('w', 60)];

    private readonly TestClient game;
    private readonly System.Random dice;
    private readonly Queue<string> lastDeeds = [];
    private readonly Dictionary<string, int> presses = [];
    private readonly (int Weight, string Name, Action Do)[] deeds;
    private (IReadOnlyState?, IReadOnlyState?) whereabouts;
    private int deedsHere;
    private Hand hand;
    private Habits habits;

    public Wanderer(TestClient game, System.Random dice)
    {
        (this.game, this.dice) = (game, dice);
        habits = new Habits(hand = new Hand(game.Stage, Pass));
        deeds =
        [
            (20, "drives", Drive),
            (60, "presses", () => PressSomething()),
            (6, "holds", () => PressSomething(seconds: 2.5)),
            (6, "drags", Drag),
            (5, "presses anywhere", () => Press(Anywhere)),
            (6, "goes back", () => game.Stage.Press(Key.Escape)),
            (4, "presses a key", () => game.Stage.Press(Keys[dice.Next(Keys.Length)])),
            (2, "types", () => game.Stage.Type(Words[dice.Next(Words.Length)])),
            (3, "turns the wheel", TurnWheel),
            (12, "does what is asked", () => React()),
            (3, "waits", () => game.Host.Clock.Advance(TimeSpan.FromMinutes(Math.Pow(dice.NextDouble(), 3) * 600))),
            (1, "loses the line", CutLine),
        ];
    }

    /// <summary>The windows in which he has been.</summary>
    public HashSet<string> Visited { get; } = [];

    public string Story => string.Join('\n', lastDeeds);

    private Vector2 Anywhere => new(dice.Next(game.Stage.Display.Width), dice.Next(game.Stage.Display.Height));

    private bool IsInGame =>
        game.Place is not (null or ILoadingState or IPrivacyPolicyState or ISwitchAccountState)
        && game.Window is not (IConnectionPendingState or IConnectionLostState) && game.Get<IClient>().Session is { IsPlayerLoaded: true };

    /// <summary>Does one thing, and does not always await the server's answer.</summary>
    public void Act()
    {
        DoAnything();
        Pass(dice.Next(4) * Frame);
        if (dice.Next(3) > 0) Rest();
        FindWayOut();
    }

    /// <summary>Waits until the game is connected and silent.</summary>
    public void Rest()
    {
        game.Line.Answers.Release();
        for (int tries = 0; !IsInGame; tries++)
        {
            if (tries == 300) throw new StuckException("The game never comes back");

            if (hand.Sees("connection_lost_reconnect")) hand.Press("connection_lost_reconnect");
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
            FinishWhatIsAsked();
            game.AssertSameAfterLogin();
        }
        else
        {
            game.Line.Answers.Release();
            game.LogIn();
        }

        habits = new Habits(hand = new Hand(game.Stage, Pass));
    }

    /// <summary>Ends fights, talks and lessons, after which a login must bring the same back.</summary>
    private void FinishWhatIsAsked()
    {
        // After a fight the car may drive on, but not at once.
        for (int answers = 0, pauses = 0; pauses < 4; answers++)
        {
            if (answers == MostAnswers) throw new StuckException("The game never lets go of the player");

            pauses = React() ? 0 : pauses + 1;
            Pass(Frame);
        }

        Rest();
    }

    private void DoAnything()
    {
        int draw = dice.Next(deeds.Sum(deed => deed.Weight));
        (_, string name, Action act) = deeds.First(deed => (draw -= deed.Weight) < 0);
        Remember(name);
        act();
    }

    private void Remember(string deed)
    {
        if (lastDeeds.Count == DeedsRemembered) lastDeeds.Dequeue();
        lastDeeds.Enqueue($"{game.Place?.GetType().Name}, {game.Window?.GetType().Name}: {deed}");
    }

    private void FindWayOut()
    {
        if (game.Window is { } window) Visited.Add(window.GetType().Name);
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
        if (game.Stage.Views<ToolBehaviour>().FirstOrDefault(tool => tool.IsShown()) is not { } covering) return habits.React();

        game.Stage.Press(covering.EnableKeyCode);
        return true;
    }

    private void PressSomething(double seconds = 0)
    {
        if (FindTarget() is not { } target) return;

        Remember($"  {target.Owner.Path}");
        Press(target.ScreenPoint(), seconds);
    }

    private void Press(Vector2 point, double seconds = 0)
    {
        if (dice.Next(4) == 0) game.Line.Answers.Hold();
        game.Stage.Input.PressPointer(point);
        Pass(seconds + Frame);
        game.Stage.Input.ReleasePointer(point);
        Pass(Frame);
        if (dice.Next(2) == 0) game.Line.Answers.Release();
    }

    /// <summary>To whatever stands on the map, the way home included.</summary>
    private void Drive()
    {
        Rest();
        bool isCovered = game.Stage.Views<ToolBehaviour>().Any(tool => tool.IsShown());
        if (isCovered || habits.IsAsked || game.Window is not IStayOnMapState || !game.Get<IMapViewModel>().InputEnable.Value) return;

        ILocationViewModel land = game.Get<IMapViewModel>().CurrentLocation;
        Int2[] goals =
        [
            .. land.Monsters.Where(monster => !monster.IsHidden).Select(monster => monster.Position), .. land.Quests.Select(mark => mark.Position),
            land.DrawParams.RecallChipPosition,
        ];
        new Driver(hand).DriveTo(goals[dice.Next(goals.Length)]);
    }

    private void Drag()
    {
        Vector2 from = dice.Next(2) == 0 && FindTarget() is { } target ? target.ScreenPoint() : Anywhere;
        game.Stage.Drag(from, Anywhere);
    }

    private void TurnWheel()
    {
        game.Stage.Input.MovePointer(Anywhere);
        game.Stage.Input.TurnWheel(new(0, dice.Next(-5, 6)));
    }

    /// <summary>Goes on as soon as the game has noticed, while it tries to come back.</summary>
    private void CutLine()
    {
        if (!IsInGame) return;

        IClientSession before = game.Session;
        game.Line.Cut();
        game.RunUntil(() => !IsInGame || game.Session != before);
    }

    /// <summary>Something that a press would reach, and preferably one that he has seldom pressed.</summary>
    private Component? FindTarget()
    {
        Behaviour[] all =
        [
            .. game.Stage.Views<Behaviour>()
                .Where(each => each is IPointerClickHandler or IPointerDownHandler && each is not Scrollbar && each.ActiveAndEnabled && each.IsShown())
                .Where(each => each.GetInParents<ExceptionsToolsView>() is null),
        ];
        Component? target = all.OrderBy(each => presses.GetValueOrDefault(NameOf(each)) + dice.Next(2)).ThenBy(_ => dice.Next())
            .FirstOrDefault(each => each.IsInReach());
        if (target is not null) presses[NameOf(target)] = presses.GetValueOrDefault(NameOf(target)) + 1;
        return target;

        string NameOf(Component each) => $"{game.Window?.GetType().Name} {each.Owner.Path}";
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

using System.Diagnostics;
using System.Diagnostics.CodeAnalysis;
using System.Numerics;
using Brassfold.Cinderlot.Model.Client;
using Brassfold.Cinderlot.Model.Fsm;
using Brassfold.Cinderlot.Model.Fsm.Arena;
using Brassfold.Cinderlot.Model.Fsm.Battle;
using Brassfold.Cinderlot.Model.Fsm.Downtown;
using Brassfold.Cinderlot.Model.Fsm.LootSync;
using Brassfold.Cinderlot.Model.Fsm.Map;
using Brassfold.Cinderlot.Model.Map;
using Brassfold.Cinderlot.View;
using Brassfold.Cinderlot.ViewModel.Map;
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
    private const int Seats = 4;
    private const double LongestQueue = 10;
    private const int MostUnanswered = 12;
    private const int LongestHabit = 4;

    /// <summary>After so many deeds in one window he tries all that a sensible player would, and after twice as many he is stuck.</summary>
    private const int Restless = 150;

    private const string FirstLand = "location_tutorial";

    private static readonly TimeSpan LongestLoad = TimeSpan.FromMinutes(1);

    private static readonly Key[] Keys = [.. Enum.GetValues<Key>().Except([Key.None])];

    private static readonly (int Width, int Height)[] WindowSizes = [(1080, 1920), (540, 960), (720, 1280)];

    private static readonly string[] Orders = ["expedition_goto_locations", "arena_fight_button_label", "jobsboard_squad_send"];

    private static readonly string[] Words = ["7", "250", "rifle", "quest", "Aunt Goat", "-1", "\u00e9\u4e16 <b>", new('w', 60)];

    private readonly TestClient game;
    private readonly System.Random dice;
    private readonly Queue<string> lastDeeds = [];
    private readonly List<string> lastPresses = [];
    private readonly Atlas atlas;
    private readonly (int Weight, string Name, Action Do)[] deeds;
    private (IReadOnlyState?, IReadOnlyState?) whereabouts;
    private int deedsHere;
    private string lastPressed = "";
    private bool isUnanswered;
    private Hand hand;
    private Habits habits;

    public Wanderer(TestClient game, System.Random dice, Atlas atlas)
    {
        (this.game, this.dice, this.atlas) = (game, dice, atlas);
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

    private Vector2 Anywhere => new(dice.Next(game.Stage.Display.Width), dice.Next(game.Stage.Display.Height));

    private IEnumerable<Behaviour> Targets => game.Stage.Views<Behaviour>()
        .Where(each => each is IPointerClickHandler or IPointerDownHandler && each is not Scrollbar && each.ActiveAndEnabled && each.IsShown());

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
    }

    /// <summary>Waits until the game is connected and silent.</summary>
    public void Rest()
    {
        game.Line.Requests.Release();
        game.Line.Answers.Release();
        game.Line.IsServerAway = false;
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
        game.Line.Requests.Release();
        game.Line.Answers.Release();
        game.Line.IsServerAway = false;
        game.LogIn();
        Attend();
    }

    [MemberNotNull(nameof(hand), nameof(habits))]
    private void Attend()
    {
        atlas.Follow(game);
        habits = new Habits(hand = new Hand(game.Stage, Pass));
    }

    /// <summary>The first land's lesson drives the car back to where it begins, and whoever stands at the car's cell speaks again.</summary>
    private bool IsMovedByLogin(ILocationViewModel land) =>
        game.Get<IMapModel>().CurrentLocation.Value?.Key == FirstLand || land.Quests.Any(mark => mark.Position == land.CarPositionInMatrix.Value);

    /// <summary>Ends fights, talks and lessons and leaves all windows, after which a login must bring the same back.</summary>
    private void FinishWhatIsAsked()
    {
        // After a fight the car may drive on, but not at once, and a lesson may wait for him where a login takes him.
        for (int answers = 0, pauses = 0; pauses < 4; answers++)
        {
            if (answers == MostAnswers) throw new StuckException("The game never lets go of the player");

            Remember($"finishes {habits.Lesson}");
            bool isBusy = React(), isOut = game.Window is DowntownEntryState or IStayOnMapState;
            if (!isBusy && game.Window is IExpeditionInventoryState) hand.Press("general_button_back");
            else if (!isBusy && !isOut) game.Stage.Press(Key.Escape);
            pauses = isBusy || !isOut ? 0 : pauses + 1;
            Pass(3 * Frame);
        }

        Rest();
    }

    private void DoAnything()
    {
        // Left to chance alone, hardly a fight would end.
        if (game.Place is BattleState && dice.Next(2) == 0)
        {
            React();
            return;
        }

        int draw = dice.Next(deeds.Sum(deed => deed.Weight));
        (_, string name, Action act) = deeds.First(deed => (draw -= deed.Weight) < 0);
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

    /// <summary>Escape counts as a button of each window.</summary>
    private void PressSomething(double seconds = 0)
    {
        string window = $"{game.Window?.GetType().Name}", escape = $"{window} Escape";
        Component? target = FindTarget();
        int wear = target is null ? int.MaxValue : atlas.WearOf(NameOf(target));
        atlas.NoteWay(lastPressed, window, Math.Min(wear, atlas.WearOf(escape)));
        if (target is null || atlas.WearOf(escape) < wear)
        {
            atlas.NotePress(lastPressed = escape);
            game.Stage.Press(Key.Escape);
            return;
        }

        Note(target);
        Press(target.ScreenPoint(), seconds);
    }

    /// <summary>The second press comes before anything can have answered the first.</summary>
    private void PressInHaste()
    {
        game.Line.Answers.Hold();
        for (int press = 0; press < 2 && FindTarget() is { } target; press++)
        {
            Note(target);
            game.Stage.Input.PressPointer(target.ScreenPoint());
            game.Stage.Input.ReleasePointer(target.ScreenPoint());
            if (dice.Next(2) == 0) game.Stage.RunFrames();
        }

        if (dice.Next(3) == 0) game.Stage.Press(Key.Escape);
        Pass(Frame);
        if (dice.Next(2) == 0) game.Line.Answers.Release();
    }

    /// <summary>Goes on for a while as if all had been granted, and likes to do the same again.</summary>
    private void PressOnUnanswered()
    {
        Rest();
        isUnanswered = true;
        game.Line.Answers.Hold();
        lastPresses.Clear();
        for (int press = dice.Next(MostUnanswered); press >= 0; press--)
        {
            if (dice.Next(3) > 0) PressSomething();
            else RepeatPresses();
        }

        isUnanswered = false;
        game.Line.Answers.Release();
    }

    private void RepeatPresses()
    {
        foreach (string name in lastPresses.TakeLast(1 + dice.Next(LongestHabit)).ToArray())
        {
            Component? again = Targets.FirstOrDefault(each => NameOf(each) == name && each.IsInReach());
            if (again is null) continue;

            Note(again);
            Press(again.ScreenPoint());
        }
    }

    private void Note(Component target)
    {
        Remember($"  {target.Owner.Path}");
        atlas.NotePress(lastPressed = NameOf(target));
        lastPresses.Add(lastPressed);
    }

    private string NameOf(Component target) => $"{game.Window?.GetType().Name} {target.Owner.Path}";

    private void Press(Vector2 point, double seconds = 0)
    {
        if (dice.Next(4) == 0) game.Line.Answers.Hold();
        game.Stage.Input.PressPointer(point);
        Pass(seconds + Frame);
        game.Stage.Input.ReleasePointer(point);
        Pass(Frame);
        if (dice.Next(2) == 0 && !isUnanswered) game.Line.Answers.Release();
    }

    /// <summary>To whatever stands on the map, the way home included.</summary>
    private void Drive()
    {
        Rest();
        if (habits.IsAsked || game.Window is not IStayOnMapState || !game.Get<IMapViewModel>().InputEnable.Value) return;

        ILocationViewModel land = game.Get<IMapViewModel>().CurrentLocation;
        Int2[] goals =
        [
            .. land.Monsters.Where(monster => !monster.IsHidden).Select(monster => monster.Position), .. land.Quests.Select(mark => mark.Position),
            land.DrawParams.RecallChipPosition,
        ];
        try
        {
            new Driver(hand).DriveTo(goals[dice.Next(goals.Length)]);
        }
        catch (StuckException) when (habits.IsAsked)
        {
            // A lesson or a talk has begun meanwhile.
        }
    }

    /// <summary>Fills the seats of a car, a job or the arena, and sends the squad off, which takes more presses in a row than chance gives.</summary>
    private void SendSquad()
    {
        Rest();
        if (habits.IsAsked) return;

        try
        {
            for (int seat = 0; seat < Seats && hand.Sees("expedition_choose_merc"); seat++)
            {
                hand.Press("expedition_choose_merc");
                ExpeditionHeroItemView[] heroes = [.. hand.See<ExpeditionHeroItemView>().Where(hero => hero.IsInReach())];
                if (heroes.Length > 0) hand.Press(heroes[dice.Next(heroes.Length)]);
            }

            if (Array.Find(Orders, hand.Sees) is { } order) hand.Press(order);
            if (game.Window is IBattleQueueState) Pass(LongestQueue);
        }
        catch (StuckException)
        {
            // A lesson or a pop-up has come between.
        }
    }

    /// <summary>Scrolls to what is seldom pressed because it is seldom in sight, such as the last houses of the town.</summary>
    private void PressOutOfSight()
    {
        Component? target = Targets
            .Where(each => !each.IsInReach() && each.GetInParents<ScrollView>() is { } list && list.Viewport.IsInReach())
            .OrderBy(each => atlas.WearOf(NameOf(each))).ThenBy(_ => dice.Next())
            .FirstOrDefault();
        if (target is null) return;

        Note(target);
        try
        {
            hand.Press(target);
        }
        catch (StuckException)
        {
            // It stays out of sight.
        }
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

    /// <summary>Goes on as soon as the game has noticed, while it tries to come back. Sometimes his last press never reaches the server.</summary>
    private void CutLine()
    {
        if (!IsInGame) return;

        if (dice.Next(2) == 0) (dice.Next(2) == 0 ? game.Line.Requests : game.Line.Answers).Hold();
        PressSomething();
        if (!IsInGame) return;

        IClientSession before = game.Session;
        game.Line.IsServerAway = dice.Next(3) == 0;
        game.Line.Cut();
        game.RunUntil(() => !IsInGame || game.Session != before);
    }

    /// <summary>Up to ten hours. What is on its way arrives first: it tells how long timers have run.</summary>
    private void LetTimePass()
    {
        Rest();
        game.Host.Clock.Advance(TimeSpan.FromMinutes(Math.Pow(dice.NextDouble(), 3) * 600));
    }

    private void PutWindowAway()
    {
        game.Stage.SetPaused(true);
        Pass(dice.Next(20));
        game.Stage.SetPaused(false);
    }

    private void ChangeSize()
    {
        (int width, int height) = WindowSizes[dice.Next(WindowSizes.Length)];
        game.Stage.Display.Resize(width, height);
    }

    /// <summary>Something that a press would reach, and preferably one that he has seldom pressed.</summary>
    private Component? FindTarget()
    {
        Behaviour[] all = [.. Targets];
        return all.OrderBy(each => atlas.WearOf(NameOf(each)) + dice.Next(2)).ThenBy(_ => dice.Next()).FirstOrDefault(each => each.IsInReach());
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

using System.Numerics;
using Cinderlot.Autoplay;
using Cinderlot.Engine.Ui;

namespace Brassfold.Cinderlot.Tests.Play;

// His finger: what it finds, and how it presses that.
internal sealed partial class Wanderer
{
    private const int MostUnanswered = 12;
    private const int LongestHabit = 4;

    /// <summary>Where he tries to press a thing whose middle he cannot reach, as shares of its box.</summary>
    private static readonly Vector2[] Edges = [new(0.25f, 0.5f), new(0.75f, 0.5f), new(0.5f, 0.25f), new(0.5f, 0.75f)];

    private readonly List<string> lastPresses = [];
    private string lastPressed = "";
    private bool isUnanswered;

    private Vector2 Anywhere => new(dice.Next(game.Stage.Display.Width), dice.Next(game.Stage.Display.Height));

    private IEnumerable<Behaviour> Targets => game.Stage.Views<Behaviour>()
        .Where(each => each is IPointerClickHandler or IPointerDownHandler && each is not Scrollbar)
        .Where(each => each.ActiveAndEnabled && each.IsShown());

    /// <summary>Escape counts as a button of each window.</summary>
    private void PressSomething(double seconds = 0)
    {
        string window = $"{game.Window?.GetType().Name}";
        string escape = $"{window} Escape";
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
        Press(PointOn(target) ?? target.ScreenPoint(), seconds);
    }

    /// <summary>The second press comes before anything can have answered the first.</summary>
    private void PressInHaste()
    {
        game.Line.Answers.Hold();
        for (int press = 0; press < 2 && FindTarget() is { } target; press++)
        {
            Note(target);
            Vector2 point = PointOn(target) ?? target.ScreenPoint();
            game.Stage.Input.PressPointer(point);
            game.Stage.Input.ReleasePointer(point);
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

    /// <summary>Something that a press would reach, and preferably one that he has seldom pressed.</summary>
    private Component? FindTarget()
    {
        Behaviour[] all = [.. Targets];
        return all
            .OrderBy(each => atlas.WearOf(NameOf(each)) + dice.Next(2)).ThenBy(_ => dice.Next())
            .FirstOrDefault(each => PointOn(each) is not null);
    }

    /// <summary>Mostly its middle, but round a slender tower there is more air than wall. Null if a press would not reach it.</summary>
    private static Vector2? PointOn(Component target)
    {
        if (target.IsInReach()) return target.ScreenPoint();

        foreach (Vector2 edge in Edges)
        {
            Vector2 point = target.ScreenPoint(edge.X, edge.Y);
            if (Sight.FindPressed(target.Stage.Input.HitTest(point)?.Transform) == target.Owner) return point;
        }

        return null;
    }
}

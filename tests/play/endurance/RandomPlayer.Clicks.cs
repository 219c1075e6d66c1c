using System.Numerics;
using Cinderlot.Autoplay;
using Cinderlot.Engine.Ui;

namespace Brassfold.Cinderlot.Tests.Play;

// This part selects controls and clicks them in different ways.
internal sealed partial class RandomPlayer
{
    private const int MaxUnanswered = 12;
    private const int MaxRepeatedClicks = 4;

    /// <summary>The points to click if a click on the centre does not reach the control, as fractions of its size.</summary>
    private static readonly Vector2[] Edges = [new(0.25f, 0.5f), new(0.75f, 0.5f), new(0.5f, 0.25f), new(0.5f, 0.75f)];

    private readonly List<string> lastClicks = [];
    private string lastClicked = "";
    private bool isUnanswered;

    private Vector2 Anywhere => new(random.Next(game.Stage.Display.Width), random.Next(game.Stage.Display.Height));

    private IEnumerable<Behaviour> Targets => game.Stage.Views<Behaviour>()
        .Where(each => each is IPointerClickHandler or IPointerDownHandler && each is not Scrollbar)
        .Where(each => each.ActiveAndEnabled && each.IsShown());

    /// <summary>Clicks a control that was rarely clicked before. The Escape key counts as one of the controls of each window.</summary>
    private void ClickSomething(double seconds = 0)
    {
        string window = $"{game.Window?.GetType().Name}";
        string escape = $"{window} Escape";
        Component? target = FindTarget();
        int clicks = target is null ? int.MaxValue : coverage.CountClicks(NameOf(target));
        coverage.AddOpenedWindow(lastClicked, window, Math.Min(clicks, coverage.CountClicks(escape)));
        if (target is null || coverage.CountClicks(escape) < clicks)
        {
            coverage.AddClick(lastClicked = escape);
            game.Stage.Press(Key.Escape);
            return;
        }

        RecordClick(target);
        Press(PointOn(target) ?? target.ScreenPoint(), seconds);
    }

    /// <summary>Clicks twice before the server can respond to the first click. The second click can be on another control.</summary>
    private void DoubleClick()
    {
        game.Connection.Responses.Hold();
        for (int press = 0; press < 2 && FindTarget() is { } target; press++)
        {
            RecordClick(target);
            Vector2 point = PointOn(target) ?? target.ScreenPoint();
            game.Stage.Input.PressPointer(point);
            game.Stage.Input.ReleasePointer(point);
            if (random.Next(2) == 0) game.Stage.RunFrames();
        }

        if (random.Next(3) == 0) game.Stage.Press(Key.Escape);
        Pass(Frame);
        if (random.Next(2) == 0) game.Connection.Responses.Release();
    }

    /// <summary>Continues for a while without any response from the server, and often repeats the last clicks.</summary>
    private void ClickWithoutResponses()
    {
        WaitUntilReady();
        isUnanswered = true;
        game.Connection.Responses.Hold();
        lastClicks.Clear();
        for (int press = random.Next(MaxUnanswered); press >= 0; press--)
        {
            if (random.Next(3) > 0) ClickSomething();
            else RepeatClicks();
        }

        isUnanswered = false;
        game.Connection.Responses.Release();
    }

    private void RepeatClicks()
    {
        foreach (string name in lastClicks.TakeLast(1 + random.Next(MaxRepeatedClicks)).ToArray())
        {
            Component? again = Targets.FirstOrDefault(each => NameOf(each) == name && each.IsInReach());
            if (again is null) continue;

            RecordClick(again);
            Press(again.ScreenPoint());
        }
    }

    private void RecordClick(Component target)
    {
        RecordAction($"  {target.Owner.Path}");
        coverage.AddClick(lastClicked = NameOf(target));
        lastClicks.Add(lastClicked);
    }

    private string NameOf(Component target) => $"{game.Window?.GetType().Name} {target.Owner.Path}";

    private void Press(Vector2 point, double seconds = 0)
    {
        if (random.Next(4) == 0) game.Connection.Responses.Hold();
        game.Stage.Input.PressPointer(point);
        Pass(seconds + Frame);
        game.Stage.Input.ReleasePointer(point);
        Pass(Frame);
        if (random.Next(2) == 0 && !isUnanswered) game.Connection.Responses.Release();
    }

    /// <summary>Scrolls to a control that is rarely visible and therefore rarely clicked, such as the last buildings of the town.</summary>
    private void ScrollAndClick()
    {
        Component? target = Targets
            .Where(each => !each.IsInReach() && each.GetInParents<ScrollView>() is { } list && list.Viewport.IsInReach())
            .OrderBy(each => coverage.CountClicks(NameOf(each))).ThenBy(_ => random.Next())
            .FirstOrDefault();
        if (target is null) return;

        RecordClick(target);
        try
        {
            ui.Press(target);
        }
        catch (StuckException)
        {
            // Ignored, because some controls are disabled or cannot be scrolled into view.
        }
    }

    private void Drag()
    {
        Vector2 from = random.Next(2) == 0 && FindTarget() is { } target ? target.ScreenPoint() : Anywhere;
        game.Stage.Drag(from, Anywhere);
    }

    private void TurnWheel()
    {
        game.Stage.Input.MovePointer(Anywhere);
        game.Stage.Input.TurnWheel(new(0, random.Next(-5, 6)));
    }

    /// <summary>Selects a control that can be clicked, and prefers those that were rarely clicked.</summary>
    private Component? FindTarget()
    {
        Behaviour[] all = [.. Targets];
        return all
            .OrderBy(each => coverage.CountClicks(NameOf(each)) + random.Next(2)).ThenBy(_ => random.Next())
            .FirstOrDefault(each => PointOn(each) is not null);
    }

    /// <summary>
    /// Returns a point where a click reaches the control, or null if there is none. This is usually the centre, but the centre of a slender
    /// building may be transparent.
    /// </summary>
    private static Vector2? PointOn(Component target)
    {
        if (target.IsInReach()) return target.ScreenPoint();

        foreach (Vector2 edge in Edges)
        {
            Vector2 point = target.ScreenPoint(edge.X, edge.Y);
            if (VisibleObjects.FindPressed(target.Stage.Input.HitTest(point)?.Transform) == target.Owner) return point;
        }

        return null;
    }
}

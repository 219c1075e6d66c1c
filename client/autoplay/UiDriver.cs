using System.Numerics;
using System.Text.RegularExpressions;

namespace Cinderlot.Autoplay;

/// <summary>Finds controls by their visible texts and images, and clicks only controls that a player could click.</summary>
/// <param name="stage">The game.</param>
/// <param name="wait">Runs the game for a number of seconds.</param>
public sealed partial class UiDriver(Stage stage, Action<double> wait)
{
    private const double ClickPause = 0.3;
    private const double OpeningTimeout = 3;
    private const int MaxNotches = 200;

    /// <summary>
    /// A control this close to the edge of a list may be partly hidden, so the list is scrolled. Measured as a fraction of the size of the
    /// list's visible part.
    /// </summary>
    private const float Margin = 0.06f;

    public Stage Stage => stage;

    public T Get<T>() where T : notnull
    {
        stage.Enter();
        return stage.Container.Resolve<T>();
    }

    public void Wait(double seconds) => wait(seconds);

    /// <summary>The visible components of a type, from top to bottom.</summary>
    public T[] See<T>() where T : Component =>
        [.. stage.ShownViews<T>().OrderByDescending(view => view.Transform.Position.Y)];

    /// <summary>Whether a label with the text of this key is visible and not covered. Its button may be disabled.</summary>
    public bool Sees(string key) => FindLabels(key, null).Any(label => label.IsInReach());

    /// <summary>Clicks the label with the text of this key, anywhere or only within a component.</summary>
    public void Press(string key, Component? within = null)
    {
        if (FindLabels(key, within).OrderBy(RankOf).LastOrDefault() is not { } label)
            throw new StuckException($"There is no text \"{TextOf(key)}\" on the screen");

        Press(label);
    }

    /// <summary>Clicks this image, preferably where it is neither covered nor disabled.</summary>
    public void PressImage(string name)
    {
        IEnumerable<Image> images = stage.ShownViews<Image>().Where(image => Path.GetFileName(image.Sprite?.Name) == name);
        Press(images.OrderBy(RankOf).LastOrDefault() ?? throw new StuckException($"There is no image {name} on the screen"));
    }

    public void Press(Component target)
    {
        Reach(target);
        stage.Click(target);
        wait(ClickPause);
    }

    public void Hold(Component target, double seconds)
    {
        Reach(target);
        stage.Input.PressPointer(target.ScreenPoint());
        wait(seconds);
        stage.Input.ReleasePointer(target.ScreenPoint());
        wait(ClickPause);
    }

    /// <summary>Closes the window with the Escape key.</summary>
    public void GoBack()
    {
        stage.Press(Key.Escape);
        wait(ClickPause);
    }

    [GeneratedRegex("<[^>]*>")]
    private static partial Regex Tag();

    private static string Describe(Component target) =>
        target.GetAllInChildren<TextLabel>().FirstOrDefault(label => label.IsShown() && label.Text != "") is { } label
            ? $"\"{label.Text}\" ({target.Owner.Path})"
            : target.Owner.Path;

    /// <summary>
    /// Returns how suitable a control is for a click: 2 if it can be clicked, 1 if it is visible but disabled, such as the button of a
    /// healed patient, and 0 if it is hidden.
    /// </summary>
    private static int RankOf(Component target) => !target.IsInReach() ? 0 : IsDisabled(target) ? 1 : 2;

    private IEnumerable<TextLabel> FindLabels(string key, Component? within)
    {
        string text = TextOf(key);
        IEnumerable<TextLabel> labels = within?.GetAllInChildren<TextLabel>().Where(label => label.IsShown()) ?? stage.Labels();
        return labels.Where(label => Tag().Replace(label.Text, "").Trim() == text);
    }

    private string TextOf(string key) => Get<ILocalization>().GetText(key);

    /// <summary>Scrolls to a control and waits until it can be clicked.</summary>
    private void Reach(Component target)
    {
        for (double waited = 0; !target.IsInReach() || IsDisabled(target); waited += ClickPause)
        {
            if (waited > OpeningTimeout)
            {
                string top = stage.Input.HitTest(target.ScreenPoint())?.Owner.Path ?? "the edge of the screen";
                throw new StuckException(Describe(target) + (target.IsInReach() ? " is disabled" : $" is covered by {top}"));
            }

            Scroll(target);
            wait(ClickPause);
        }
    }

    private static bool IsDisabled(Component target) =>
        VisibleObjects.FindPressed(target.Stage.Input.HitTest(target.ScreenPoint())?.Transform)?.Get<Selectable>()
            is { IsInteractable: false };

    private void Scroll(Component target)
    {
        for (Transform? each = target.Transform.Parent; each is not null; each = each.Parent)
        {
            if (each.Owner.Get<ScrollView>() is not { Content: not null } list) continue;

            stage.Input.MovePointer(list.Viewport.ScreenPoint());
            for (int notches = 0; notches < MaxNotches && GetScrollDirection(target, list) is var direction and not 0; notches++)
            {
                Vector2 before = target.ScreenPoint();
                stage.Input.TurnWheel(new(0, direction));
                wait(0.2);
                if (target.ScreenPoint() == before) break;
            }
        }
    }

    /// <summary>The direction in which the mouse wheel must turn to show a control in a list, or 0 if the control is visible.</summary>
    private static int GetScrollDirection(Component target, ScrollView list)
    {
        Vector2 low = list.Viewport.ScreenPoint(Margin, Margin);
        Vector2 high = list.Viewport.ScreenPoint(1 - Margin, 1 - Margin);
        Vector2 position = target.ScreenPoint();
        return list.Horizontal
            ? position.X < low.X ? 1 : position.X > high.X ? -1 : 0
            : position.Y > high.Y ? 1 : position.Y < low.Y ? -1 : 0;
    }
}

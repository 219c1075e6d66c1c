using System.Numerics;
using Brassfold.Cinderlot.Model.Tutorial;
using Brassfold.Cinderlot.ViewModel.Tutorial;

namespace Brassfold.Cinderlot.View.Tutorial;

/// <summary>A stage of a tutorial. It waits until its targets have stopped moving, and then marks them.</summary>
/// <param name="onClick">Called after a click that no area handles. Null if only the areas react to clicks.</param>
internal sealed class TutorialStageView(
    string name, float messagePosition, Action? onClick, Func<IEnumerable<AreaView>?> findAreas, Action? first)
{
    /// <summary>The maximum time for which a stage waits for its targets, in seconds.</summary>
    private const float Timeout = 2;

    private AreaView[] areas = [];
    private OverlayArea[]? marks;
    private Vector2[][]? lastCorners;
    private double? startedAt;

    /// <summary>The name of the stage in the log.</summary>
    public string Name => name;

    private bool HasTimedOut => Time.Now - startedAt > Timeout;

    /// <summary>
    /// Finds the targets of the stage and marks them. Must be called in each frame in which the tutorial's screen is on top.
    /// </summary>
    /// <returns>False if the target was not found in time.</returns>
    public bool Update(ITutorialProviderViewModel tutorial)
    {
        if (startedAt is null) Begin(tutorial);
        if (marks is not null && FollowTargets()) return true;

        // Find the targets again, because their rows may have been recreated. If they no longer exist, keep the old marks, because a mark
        // that the player is holding must still receive the release.
        AreaView[]? found = findAreas()?.ToArray();
        foreach (AreaView area in found?.Reverse() ?? []) area.BringIntoSight();
        if (Measure(found) is not { } corners) return marks is not null || !HasTimedOut;

        bool hasStopped = found!.All(area => area.IsTravelling)
            || lastCorners?.SelectMany(each => each).SequenceEqual(corners.SelectMany(each => each)) == true;
        lastCorners = corners;
        if (hasStopped || HasTimedOut) Point(tutorial, found!);
        return true;
    }

    /// <summary>
    /// Lets the stage start again with the next <see cref="Update"/>. Called for a new stage, and while the tutorial's screen is not ready.
    /// </summary>
    public void Leave()
    {
        startedAt = null;
        marks = null;
        lastCorners = null;
    }

    private static Vector2[][]? Measure(AreaView[]? areas)
    {
        Vector2[][]? corners = areas?.Select(area => area.FindScreenCorners()).OfType<Vector2[]>().ToArray();
        return corners?.Length == areas?.Length ? corners : null;
    }

    /// <summary>Shows the text of the stage immediately. Until the areas are visible, clicks do not continue the tutorial.</summary>
    private void Begin(ITutorialProviderViewModel tutorial)
    {
        startedAt = Time.Now;
        first?.Invoke();
        tutorial.SendInfo(new OverlayInfo(() => { }, [], messagePosition));
    }

    private void Point(ITutorialProviderViewModel tutorial, AreaView[] found)
    {
        // If the player must drag something, the overlay must not receive the touches.
        bool acceptsClicks = !found.Any(area => area.Type == AreaTypeEnum.BorderArrows);
        bool needsClick = found.Any(area => area.Type != AreaTypeEnum.Invisible && area.OnClick is not null && area.OnClick != onClick);
        areas = found;
        marks = [.. found.Select(area => area.GetArea()!)];
        tutorial.SendInfo(new OverlayInfo(acceptsClicks ? onClick ?? (() => { }) : null, marks, messagePosition)
        {
            ContinuesOnAnyTap = acceptsClicks && onClick is not null && !needsClick,
        });
    }

    private bool FollowTargets()
    {
        if (Measure(areas) is not { } corners) return false;

        foreach ((OverlayArea mark, Vector2[] now) in marks!.Zip(corners))
        {
            if (!mark.Corners.SequenceEqual(now)) mark.Corners = now;
        }

        return true;
    }
}

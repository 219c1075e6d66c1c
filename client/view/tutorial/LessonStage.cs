using System.Numerics;
using Brassfold.Cinderlot.Model.Tutorial;
using Brassfold.Cinderlot.ViewModel.Tutorial;

namespace Brassfold.Cinderlot.View.Tutorial;

/// <summary>One stage of a lesson on the screen: it waits until its targets lie still, then its marks follow them.</summary>
/// <param name="onClick">Null if only the areas answer a tap.</param>
internal sealed class LessonStage(
    string name, float messagePosition, Action? onClick, Func<IEnumerable<AreaView>?> findAreas, Action? first)
{
    /// <summary>The seconds for which a stage waits.</summary>
    private const float Patience = 2;

    private AreaView[] areas = [];
    private OverlayArea[]? marks;
    private Vector2[][]? lastCorners;
    private double? startedAt;

    /// <summary>For the log.</summary>
    public string Name => name;

    private bool IsImpatient => Time.Now - startedAt > Patience;

    /// <summary>To be called in each frame in which the screen belongs to the lesson.</summary>
    /// <returns>False if there is nothing to point at.</returns>
    public bool Update(ITutorialProviderViewModel lesson)
    {
        if (startedAt is null) Begin(lesson);
        if (marks is not null && FollowTargets()) return true;

        // Rows that were filled anew meanwhile are looked for again. If they are gone, the marks stay: a held one must hear the release.
        AreaView[]? found = findAreas()?.ToArray();
        foreach (AreaView area in found?.Reverse() ?? []) area.BringIntoSight();
        if (Measure(found) is not { } corners) return marks is not null || !IsImpatient;

        bool liesStill = found!.All(area => area.IsTravelling)
            || lastCorners?.SelectMany(each => each).SequenceEqual(corners.SelectMany(each => each)) == true;
        lastCorners = corners;
        if (liesStill || IsImpatient) Point(lesson, found!);
        return true;
    }

    /// <summary>Something covers the screen. When it is gone, the stage begins anew.</summary>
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

    /// <summary>The line can be read at once; until the areas are there, taps do nothing.</summary>
    private void Begin(ITutorialProviderViewModel lesson)
    {
        startedAt = Time.Now;
        first?.Invoke();
        lesson.SendInfo(new OverlayInfo(() => { }, [], messagePosition));
    }

    private void Point(ITutorialProviderViewModel lesson, AreaView[] found)
    {
        // What is to be dragged must feel the finger.
        bool takesTaps = !found.Any(area => area.Type == AreaTypeEnum.BorderArrows);
        bool asksForOne = found.Any(area => area.Type != AreaTypeEnum.Invisible && area.OnClick is not null && area.OnClick != onClick);
        areas = found;
        marks = [.. found.Select(area => area.GetArea()!)];
        lesson.SendInfo(new OverlayInfo(takesTaps ? onClick ?? (() => { }) : null, marks, messagePosition)
        {
            GoesOnAnywhere = takesTaps && onClick is not null && !asksForOne,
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

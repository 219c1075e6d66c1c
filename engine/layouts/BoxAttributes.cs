using System.Numerics;
using Cinderlot.Engine.Ui;

namespace Cinderlot.Engine.Layouts;

/// <summary>Converts the box attributes of an element to anchors. In layouts, positions are measured from the upper left.</summary>
internal static class BoxAttributes
{
    private static readonly string[] Names = ["rect", "inset", "size", "left", "right", "width", "x", "top", "bottom", "height", "y"];

    public static bool IsOne(Setting setting) => Names.Contains(setting.Name);

    public static void Apply(Element element, RectTransform rect)
    {
        List<Setting> box = [.. element.Settings.Where(IsOne).SelectMany(Expand)];
        rect.IsSizeGiven = (Apply(box, rect, Axis.Horizontal), Apply(box, rect, Axis.Vertical));
    }

    private static IEnumerable<Setting> Expand(Setting setting)
    {
        string[] words = ValueParser.Words(setting.Value);
        string[]? parts = setting.Name switch
        {
            "rect" => words.Length == 4 ? ["left", "top", "width", "height"] : throw setting.Error("needs left, top, width and height"),
            "inset" => words.Length is 1 or 2 or 4 ? ["left", "top", "right", "bottom"] : throw setting.Error("needs 1, 2 or 4 numbers"),
            "size" => words.Length is 1 or 2 ? ["width", "height"] : throw setting.Error("needs 1 or 2 numbers"),
            _ => null,
        };
        return parts?.Select((name, i) => setting with { Name = name, Value = words[i % words.Length] }) ?? [setting];
    }

    /// <summary>
    /// Applies the attributes of one axis. If both edges and the size are given, only the two attributes that come last in the layout are
    /// used. Returns whether a number defines the size.
    /// </summary>
    private static bool Apply(List<Setting> box, RectTransform rect, Axis axis)
    {
        // The low edge is the one with the smaller coordinate.
        (string lowName, string highName, string sizeName) = axis == Axis.Horizontal
            ? ("left", "right", "width")
            : ("bottom", "top", "height");
        List<Setting> given = [.. Enumerable.Reverse(box)
            .Where(each => each.Name == lowName || each.Name == highName || each.Name == sizeName)
            .DistinctBy(each => each.Name).Take(2)];
        bool fits = given.Exists(each => each.Name == sizeName && each.Value == "auto");
        float? low = Number(lowName);
        float? high = Number(highName);
        float? size = fits ? 0 : Number(sizeName);

        // A box that adapts to its content grows away from the edge at which it is anchored.
        float anchor = low is not null ? 0 : high is not null ? 1 : 0.5f;
        float pivot = fits ? anchor : 0.5f;
        if (fits) Fit(rect, axis);

        float length = size ?? -(low ?? 0) - (high ?? 0);
        float position = size is null ? ((low ?? 0) - (high ?? 0)) / 2 : (low ?? -high ?? 0) + length * (pivot - anchor);
        float offset = box.FindLast(each => each.Name == (axis == Axis.Horizontal ? "x" : "y"))?.Read(ValueParser.Number) ?? 0;

        rect.AnchorMin = rect.AnchorMin.With(axis, size is null ? 0 : anchor);
        rect.AnchorMax = rect.AnchorMax.With(axis, size is null ? 1 : anchor);
        rect.Pivot = rect.Pivot.With(axis, pivot);
        rect.SizeDelta = rect.SizeDelta.With(axis, length);
        rect.AnchoredPosition = rect.AnchoredPosition.With(axis, position + (axis == Axis.Horizontal ? offset : -offset));
        return size is not null && !fits;

        float? Number(string name) => given.Find(each => each.Name == name)?.Read(ValueParser.Number);
    }

    /// <summary>Moves the pivot without moving the box.</summary>
    public static void MovePivot(RectTransform rect, Vector2 pivot) =>
        (rect.AnchoredPosition, rect.Pivot) = (rect.AnchoredPosition + (pivot - rect.Pivot) * rect.SizeDelta, pivot);

    private static void Fit(RectTransform rect, Axis axis)
    {
        ContentFitter fitter = rect.Owner.GetOrAdd<ContentFitter>();
        if (axis == Axis.Horizontal) fitter.FitWidth = true;
        else fitter.FitHeight = true;
    }
}

namespace Brassfold.Cinderlot.View.Quests.Builder;

/// <summary>A button that makes a node of some kind, in the colours of that kind.</summary>
public sealed class KindView : ButtonView
{
    private Image plate = null!, hover = null!, icon = null!;

    /// <summary>Only where there is room for words.</summary>
    private Image? tile = null;

    /// <summary>What the kind is about.</summary>
    [SetByCode]
    public string? Family { get; private set; }

    public void Show(NodeTypeEnum kind)
    {
        (string family, string sign) = NodeLook.Of(kind);
        Family = family;
        Color color = Stage.Resources.Content.Styles.Color(family);
        plate.Color = color.WithAlpha(plate.Alpha);
        hover.Color = color.WithAlpha(hover.Alpha);
        tile?.Color = color.WithAlpha(tile.Alpha);
        icon.Sprite = Stage.Resources.Picture($"flat/{sign}");
        icon.Color = Stage.Resources.Content.Styles.Color($"{family}Sign");
        Text?.Text = kind.ToString();
    }
}

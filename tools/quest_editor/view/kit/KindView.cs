namespace Brassfold.Cinderlot.View.Quests.Builder;

/// <summary>Represents a button that creates a node, in the colour of the node type.</summary>
public sealed class KindView : ButtonView
{
    private Image plate = null!, hover = null!, icon = null!;

    /// <summary>The coloured square behind the icon. Null if the layout does not contain it.</summary>
    private Image? tile = null;

    /// <summary>The group of the node type, which determines its colour.</summary>
    [SetByCode]
    public string? Family { get; private set; }

    public void Show(NodeTypeEnum kind)
    {
        (string family, string iconName) = NodeStyle.Of(kind);
        Family = family;
        Color color = Stage.Resources.Content.Styles.Color(family);
        plate.Color = color.WithAlpha(plate.Alpha);
        hover.Color = color.WithAlpha(hover.Alpha);
        tile?.Color = color.WithAlpha(tile.Alpha);
        icon.Sprite = Stage.Resources.GetSprite($"flat/{iconName}");
        icon.Color = Stage.Resources.Content.Styles.Color($"{family}Icon");
        Text?.Text = kind.ToString();
    }
}

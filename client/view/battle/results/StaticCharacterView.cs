namespace Brassfold.Cinderlot.View.Battle;

/// <summary>Shows a whole figure as a still image with a shadow.</summary>
public sealed class StaticCharacterView : Behaviour
{
    private Image image = null!;
    private Image shade = null!;

    /// <summary>The pose: standing, toasting or waving. The paths of its images begin with this name.</summary>
    public string Pose { get; set; } = "standing";

    /// <summary>Shows the figure with this key. If the key is null, shows nothing.</summary>
    public void Show(string? appearanceKey)
    {
        Owner.SetActive(appearanceKey is not null);
        if (appearanceKey is null) return;

        image.Sprite = Helper.GetSprite($"{Pose}/{appearanceKey}");
        shade.Sprite = Helper.GetSprite($"shade/{appearanceKey}");
    }
}

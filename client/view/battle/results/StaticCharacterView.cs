namespace Brassfold.Cinderlot.View.Battle;

/// <summary>A still picture of somebody from head to toe, with his shadow.</summary>
public sealed class StaticCharacterView : Behaviour
{
    private Image image = null!;
    private Image shade = null!;

    /// <summary>Where the pictures lie that show people in the right pose: standing, toasting or waving.</summary>
    public string Pose { get; set; } = "standing";

    /// <summary>Null leaves the place empty.</summary>
    public void Show(string? appearanceKey)
    {
        Owner.SetActive(appearanceKey is not null);
        if (appearanceKey is null) return;

        image.Sprite = Helper.GetSprite($"{Pose}/{appearanceKey}");
        shade.Sprite = Helper.GetSprite($"shade/{appearanceKey}");
    }
}

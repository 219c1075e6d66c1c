namespace Brassfold.Cinderlot.View.Battle;

/// <summary>A tab in the window about a creature. It shows the creature's portrait or one of its skills.</summary>
public sealed class InfoButton : CustomBehaviour
{
    private AdvancedButton button = null!;
    private Image icon = null!;
    private Image highlighting = null!;

    public void Setup(Sprite sprite, Action onPress)
    {
        icon.Sprite = sprite;
        button.Setup(onPress, SoundManager);
    }

    public void Highlight(bool value) => highlighting.Enabled = value;

    public void Click() => button.Invoke();
}

namespace Brassfold.Cinderlot.View.Battle;

/// <summary>A number that rises from a creature and then disappears. Its animation starts when the object is activated.</summary>
public sealed class FloatingNumber : Behaviour
{
    private TextLabel text = null!;
    private Image? icon = null;

    /// <param name="number">The text, such as the lost health.</param>
    /// <param name="sprite">The icon beside the text, or null.</param>
    public void Show(string number, Sprite? sprite = null)
    {
        text.Text = number;
        icon?.Owner.SetActive(sprite is not null);
        icon?.Sprite = sprite;
        Owner.SetActive(true);
    }

    /// <summary>Hides the number, so that the object can be reused. The animation calls this method at its end.</summary>
    public void Free() => Owner.SetActive(false);
}

namespace Brassfold.Cinderlot.View.Battle;

/// <summary>A number that jumps up from somebody, hangs for a moment and is gone. It plays whenever it is shown.</summary>
public sealed class FloatingNumber : Behaviour
{
    private TextLabel text = null!;
    private Image? icon = null;

    /// <param name="number">What the creature has lost or gained.</param>
    /// <param name="sprite">The picture beside it; null for none.</param>
    public void Show(string number, Sprite? sprite = null)
    {
        text.Text = number;
        icon?.Owner.SetActive(sprite is not null);
        icon?.Sprite = sprite;
        Owner.SetActive(true);
    }

    /// <summary>Called by the end of its animation; from now on it may be used again.</summary>
    public void Free() => Owner.SetActive(false);
}

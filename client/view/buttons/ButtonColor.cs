namespace Brassfold.Common.View;

/// <summary>The background images for the states of a button.</summary>
public sealed record ButtonColorAsset(Sprite MainSprite, Sprite HighlightedSprite, Sprite PressedSprite, Sprite DisabledSprite)
{
    /// <summary>Returns the standard images with this name, such as "primary" or "good".</summary>
    public static ButtonColorAsset Of(string plate)
    {
        Sprite GetSprite(string name) => Helper.GetSprite($"kit/button_{name}");
        return new(GetSprite($"{plate}_normal"), GetSprite($"{plate}_hover"), GetSprite($"{plate}_pressed"), GetSprite("disabled"));
    }
}

/// <summary>Changes the background images of a button at runtime.</summary>
[AddedBeside(typeof(Button))]
public sealed class ButtonColor : Behaviour
{
    public void ChangeButtonSprites(ButtonColorAsset? asset)
    {
        Button button = Get<Button>()!;
        (button.NormalSprite, button.HighlightedSprite, button.PressedSprite, button.DisabledSprite) =
            asset ?? throw new NullReferenceException("Color asset on button is null");
    }
}

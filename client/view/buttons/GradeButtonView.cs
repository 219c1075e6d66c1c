namespace Brassfold.Cinderlot.View;

/// <summary>A button for one rarity. It shows the letter and the name of the rarity, and optionally a second line.</summary>
public sealed class GradeButtonView : BaseBindableBehaviour
{
    private AdvancedButton button = null!;
    private Image light = null!;
    private Image frame = null!;
    private TextLabel letter = null!;
    private TextLabel nameText = null!;
    private TextLabel secondaryText = null!;

    public void SetInteractable(bool state) => button.Interactable = state;

    /// <summary>Disables the button. A click on it then calls <paramref name="onRefusedClick"/>.</summary>
    public void Lock(Action onRefusedClick)
    {
        button.Interactable = false;
        button.SetDisabledAction(onRefusedClick);
    }

    /// <param name="rarity">The rarity to show.</param>
    /// <param name="secondaryKey">The text key of the second line, or null.</param>
    /// <param name="onClick">Called when the player clicks the button.</param>
    /// <param name="arguments">The arguments of the second line.</param>
    public void Initialize(RarityEnum rarity, string? secondaryKey, Action onClick, params object[] arguments)
    {
        button.Setup(onClick, SoundManager);
        light.Sprite = Helper.GetRarityGlowSprite(rarity);
        frame.Sprite = Helper.GetRarityFrameSprite(rarity);
        letter.Text = Helper.GetBigLetterOfRarity(rarity);
        secondaryText.Owner.SetActive(secondaryKey is not null);
        BindLocalized(() => nameText.Text = Helper.GetRarityNameColored(rarity, Localization));
        if (secondaryKey is not null) BindLocalized(() => secondaryText.Text = Localization.GetText(secondaryKey, arguments));
    }
}

namespace Brassfold.Cinderlot.View;

/// <summary>Offers one grade: its letter on its own light, its name and, if there is more to say, a second line.</summary>
public sealed class GradeButtonView : BaseBindableBehaviour
{
    private AdvancedButton button = null!;
    private Image light = null!;
    private Image frame = null!;
    private TextLabel letter = null!;
    private TextLabel nameText = null!;
    private TextLabel secondaryText = null!;

    public void SetInteractable(bool state) => button.Interactable = state;

    /// <summary>Locks the button, which still answers a tap.</summary>
    public void Lock(Action onRefusedClick)
    {
        button.Interactable = false;
        button.SetDisabledAction(onRefusedClick);
    }

    /// <param name="rarity">The grade.</param>
    /// <param name="secondaryKey">The second line, which takes the arguments.</param>
    /// <param name="onClick">Chooses it.</param>
    /// <param name="arguments">As above.</param>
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

namespace Brassfold.Cinderlot.View.Tavern;

/// <summary>A skill that explains itself when it is pressed, or the locked place of one that its hero does not have.</summary>
public sealed class SkillInfoOnBarHero : Behaviour
{
    private Image icon = null!;
    private Image padlock = null!;
    private AdvancedButton buttonAdvanced = null!;

    public AdvancedButton SkillButton => buttonAdvanced;

    /// <summary>Fills a row of places from the first on, and locks those left over.</summary>
    public static void Show(SkillInfoOnBarHero[] places, IReadOnlyList<string> iconPaths, Action<int> onPress)
    {
        if (iconPaths.Count > places.Length)
            throw new InvalidOperationException($"There are {iconPaths.Count} skills, but only {places.Length} places for them");

        for (int i = 0; i < places.Length; i++)
        {
            int skill = i;
            places[i].Setup(iconPaths.ElementAtOrDefault(i), () => onPress(skill));
        }
    }

    private void Setup(string? iconPath, Action onPress)
    {
        bool isKnown = iconPath is not null;
        icon.Enabled = isKnown;
        padlock.Enabled = !isKnown;
        buttonAdvanced.Interactable = isKnown;
        if (isKnown) icon.Sprite = Helper.GetSprite(iconPath!);
        buttonAdvanced.Setup(
            isKnown ? onPress : null,
            () => Stage.Container.Resolve<ICommonToastSender>().Send("bar_charinfo_text_needstar"),
            Stage.Container.Resolve<ISoundManagerReceiver>());
    }
}

namespace Brassfold.Cinderlot.View.Tavern;

/// <summary>Shows a skill, which a click explains, or a locked slot for a skill that the hero does not have.</summary>
public sealed class SkillInfoOnBarHero : Behaviour
{
    private Image icon = null!;
    private Image padlock = null!;
    private AdvancedButton buttonAdvanced = null!;

    public AdvancedButton SkillButton => buttonAdvanced;

    /// <summary>Shows skills in a row of slots, starting with the first slot. The remaining slots are locked.</summary>
    public static void Show(SkillInfoOnBarHero[] slots, IReadOnlyList<string> iconPaths, Action<int> onPress)
    {
        if (iconPaths.Count > slots.Length)
            throw new InvalidOperationException($"There are {iconPaths.Count} skills, but only {slots.Length} slots for them");

        for (int i = 0; i < slots.Length; i++)
        {
            int skill = i;
            slots[i].Setup(iconPaths.ElementAtOrDefault(i), () => onPress(skill));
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

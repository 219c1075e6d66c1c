namespace Brassfold.Cinderlot.View.Tavern;

/// <summary>A button with the icon of a skill, or a locked slot for a skill that the hero does not have.</summary>
public sealed class SkillInfoOnBarHero : Behaviour
{
    private Image icon = null!;
    private Image padlock = null!;
    private AdvancedButton buttonAdvanced = null!;

    public AdvancedButton SkillButton => buttonAdvanced;

    /// <summary>Shows skills in a row of slots, starting with the first slot. The remaining slots are locked.</summary>
    public static void Show(SkillInfoOnBarHero[] slots, IReadOnlyList<Skill> skills, Action<int> onPress)
    {
        if (skills.Count > slots.Length)
            throw new InvalidOperationException($"There are {skills.Count} skills, but only {slots.Length} slots for them");

        for (int i = 0; i < slots.Length; i++)
        {
            int index = i;
            slots[i].Setup(skills.ElementAtOrDefault(i), () => onPress(index));
        }
    }

    private void Setup(Skill? skill, Action onPress)
    {
        bool isKnown = skill is not null;
        icon.Enabled = isKnown;
        padlock.Enabled = !isKnown;
        buttonAdvanced.Interactable = isKnown;
        if (skill is not null) icon.Sprite = Helper.GetSprite(skill.IconPath);
        Get<LocalizedTooltip>()!.Key = skill is null ? "" : Helper.GetItemNameKey(skill.Key);
        buttonAdvanced.Setup(
            isKnown ? onPress : null,
            () => Stage.Container.Resolve<ICommonToastSender>().Send("bar_charinfo_text_needstar"),
            Stage.Container.Resolve<ISoundManagerReceiver>());
    }
}

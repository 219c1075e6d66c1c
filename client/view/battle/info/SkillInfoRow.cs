using Brassfold.Cinderlot.ViewModel.Battle;

namespace Brassfold.Cinderlot.View.Battle;

/// <summary>Describes one effect on a creature and shows its remaining turns.</summary>
public sealed class SkillInfoRow : CustomBehaviour, ISkillInfoRow
{
    private TimedSkillView icon = null!;
    private TextLabel infoLabel = null!;
    private TextLabel durationLabel = null!;
    private AdvancedButton button = null!;

    [SetByCode]
    public EffectTypeEnum EffectType { get; private set; }

    [SetByCode]
    public StatType StatType { get; private set; }

    [SetByCode]
    public decimal Value { get; private set; }

    /// <param name="turns">The remaining turns, or null if the effect does not end.</param>
    /// <param name="onClick">Called with this row when the player clicks it.</param>
    public void StartUp(EffectTypeEnum effectType, StatType statType, decimal value, int? turns, Action<ISkillInfoRow> onClick)
    {
        EffectType = effectType;
        StatType = statType;
        Value = value;
        icon.Setup(effectType, statType);
        infoLabel.Text = SkillEffectTexts.InfoOf(this, Localization);
        durationLabel.Text = turns is { } left
            ? $"{left} {Helper.GetTurnsText(Localization, left)}"
            : Helper.GetInfinitySymbol();
        button.Setup(() => onClick(this), SoundManager);
    }
}

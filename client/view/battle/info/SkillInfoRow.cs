using Brassfold.Cinderlot.ViewModel.Battle;

namespace Brassfold.Cinderlot.View.Battle;

/// <summary>One effect that lies on a creature, in words, with the turns that it will still last.</summary>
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

    /// <param name="turns">Null for an effect without an end.</param>
    /// <param name="onClick">Gets this row.</param>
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

using System.Diagnostics.CodeAnalysis;

namespace Brassfold.Cinderlot.Model.Shared;

/// <summary>An action of a creature, with one or two effects and a cost in action points.</summary>
public sealed class Skill(
    string key,
    SkillEffect main,
    SkillEffect? secondary,
    decimal actionCost,
    string skillVFX,
    string skillIcon,
    SecondEffectTrigger secondEffectTrigger)
{
    public string Key { get; } = key;

    public SkillEffect MainEffect { get; } = main;

    public SkillEffect? SecondEffect { get; } = secondary;

    public decimal ActionCost { get; } = actionCost;

    public string SkillIcon { get; } = skillIcon;

    public SecondEffectTrigger SecondEffectTrigger { get; } = secondEffectTrigger;

    public string SkillVFX { get; } = skillVFX;

    public TargetAmountEnum TargetAmount => MainEffect.TargetAmount;

    public SkillTargetEnum SkillTarget => MainEffect.SkillTarget;

    [MemberNotNullWhen(true, nameof(SecondEffect))]
    public bool IsSecondEffect => SecondEffect is not null;

    /// <summary>Whether one of the skill's effects adds action points to its target.</summary>
    /// <remarks>Part of the public API. The game itself does not use it.</remarks>
    public bool HasEffectOfAddingInitiativePoints => HasEffect(EffectTypeEnum.SpeededOnce);

    /// <summary>
    /// Whether the skill targets allies or the creature itself. A confused creature treats the members of the other squad as its allies.
    /// </summary>
    public bool TargetsAlly => SkillTarget != SkillTargetEnum.Enemy;

    /// <summary>Whether a target must be chosen. Skills that hit a whole side or only the creature itself do not need one.</summary>
    public bool NeedsTarget => TargetAmount == TargetAmountEnum.One && SkillTarget != SkillTargetEnum.Self;

    public string IconPath => "Textures/ForTesting/Skills/" + SkillIcon;

    public bool HasEffect(EffectTypeEnum effectType) => MainEffect.EffectType == effectType || SecondEffect?.EffectType == effectType;

    public override string ToString() => "[Skill] " + Key;
}

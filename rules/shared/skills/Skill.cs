using System.Diagnostics.CodeAnalysis;

namespace Brassfold.Cinderlot.Model.Shared;

/// <summary>What a creature can do on its turn: a main effect, perhaps a second one, and their cost in action points.</summary>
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

    /// <remarks>Promised to callers; the game itself does not use it.</remarks>
    public bool HasEffectOfAddingInitiativePoints => HasEffect(EffectTypeEnum.SpeededOnce);

    /// <summary>Whether the target is chosen among the caster's allies, whichever squad a confusion makes them.</summary>
    public bool TargetsAlly => SkillTarget != SkillTargetEnum.Enemy;

    /// <summary>Whether somebody has to be picked for it: it aims at one creature, and not simply at its caster.</summary>
    public bool NeedsTarget => TargetAmount == TargetAmountEnum.One && SkillTarget != SkillTargetEnum.Self;

    public string IconPath => "Textures/ForTesting/Skills/" + SkillIcon;

    public bool HasEffect(EffectTypeEnum effectType) => MainEffect.EffectType == effectType || SecondEffect?.EffectType == effectType;

    public override string ToString() => "[Skill] " + Key;
}

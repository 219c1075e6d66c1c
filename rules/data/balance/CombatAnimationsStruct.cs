namespace Brassfold.Cinderlot.Lib.Storage;

/// <summary>The delays and speeds of the animations on the battle screen.</summary>
/// <remarks>The game uses only AttackDelay, DamageDisplaySpeed and DelayBetweenSkillVFX.</remarks>
public sealed class CombatAnimationsStruct
{
    public float DeadHeroIconsAnimationDelay { get; init; }
    public float MoveHeroIconsToQueueEndDelay { get; init; }
    public float MarkingIconsDelay { get; init; }
    public float FinalSortingDelay { get; init; }
    public float AttackDelay { get; init; }
    public float DamageDisplaySpeed { get; init; }
    public float DelayBetweenSkillVFX { get; init; }
    public float CreatureIconOffsetDuration { get; init; }
    public float PointerSpeed { get; init; }
}

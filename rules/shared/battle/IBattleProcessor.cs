namespace Brassfold.Cinderlot.Model.Shared.Battle;

/// <summary>A running battle as its presentation sees it.</summary>
public interface IBattleProcessor<out T>
{
    /// <summary>An effect landed in the last pass; carries the VFX key of the last one that did.</summary>
    event Action<string>? OnSkillApplied;

    event Action? OnSkillMissed;

    event Action? OnSkillWarded;

    IReadOnlyList<T> EnemiesSquad { get; }

    IReadOnlyList<T> HeroesSquad { get; }

    IEnrageContainer EnrageContainer { get; }

    /// <summary>The most calls of <see cref="ApplyNext"/> that the queued effects can still take.</summary>
    int IterationsCount { get; }

    /// <summary>Applies one queued effect to every creature that has one waiting.</summary>
    void ApplyNext();

    /// <summary>Whether a squad has fallen; fails when both have.</summary>
    bool BattleEnded(out bool win);
}

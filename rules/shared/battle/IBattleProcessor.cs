namespace Brassfold.Cinderlot.Model.Shared.Battle;

/// <summary>A running battle, with the members that the client needs to show it.</summary>
public interface IBattleProcessor<out T>
{
    /// <summary>
    /// Raised if at least one effect was applied by <see cref="ApplyNext"/>. The argument is the VFX key of the last one.
    /// </summary>
    event Action<string>? OnSkillApplied;

    event Action? OnSkillMissed;

    event Action? OnSkillWarded;

    IReadOnlyList<T> EnemiesSquad { get; }

    IReadOnlyList<T> HeroesSquad { get; }

    IEnrageContainer EnrageContainer { get; }

    /// <summary>The maximum number of calls of <see cref="ApplyNext"/> that the queued effects need.</summary>
    int IterationsCount { get; }

    /// <summary>Applies the next queued effect of every creature.</summary>
    void ApplyNext();

    /// <summary>Returns whether one squad is defeated. Throws if both are.</summary>
    bool BattleEnded(out bool win);
}

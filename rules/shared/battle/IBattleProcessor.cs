namespace Brassfold.Cinderlot.Model.Shared.Battle;

/// <summary>A running battle. The client's view-models, for example, use it to display the squads.</summary>
public interface IBattleProcessor<out T>
{
    /// <summary>
    /// Raised if <see cref="ApplyNext"/> has applied at least one effect that has neither missed nor been absorbed by a ward. The argument
    /// is the key of the last such effect's animation.
    /// </summary>
    event Action<string>? OnSkillApplied;

    event Action? OnSkillMissed;

    event Action? OnSkillWarded;

    IReadOnlyList<T> EnemiesSquad { get; }

    IReadOnlyList<T> HeroesSquad { get; }

    IEnrageContainer EnrageContainer { get; }

    /// <summary>The maximum number of calls of <see cref="ApplyNext"/> that are necessary to apply all queued effects.</summary>
    int IterationsCount { get; }

    /// <summary>Applies the next queued effect of every living creature.</summary>
    void ApplyNext();

    /// <summary>Returns whether one squad is defeated. Throws an exception if both squads are defeated.</summary>
    bool BattleEnded(out bool win);
}

namespace Brassfold.Cinderlot.Model.Shared.Battle;

/// <summary>The AI of a monster or of an automatically controlled hero.</summary>
public interface IAICellsContainer
{
    IReadOnlyList<AICell> AICells { get; }

    /// <summary>
    /// Chooses the action of a creature. If the server repeats the battle, do not pass the battle's random number generator, because the
    /// server does not repeat these draws.
    /// </summary>
    IAIDecision ProcessAllCells(IFighter sender, IReadOnlyList<IFighter> allies, IReadOnlyList<IFighter> enemies, IRandom random);
}

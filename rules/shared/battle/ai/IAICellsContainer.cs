namespace Brassfold.Cinderlot.Model.Shared.Battle;

/// <summary>The mind of a monster, or of a hero under automatic control.</summary>
public interface IAICellsContainer
{
    IReadOnlyList<AICell> AICells { get; }

    /// <summary>Decides a turn. Pass a generator of its own: the server does not replay these draws.</summary>
    IAIDecision ProcessAllCells(IFighter sender, IReadOnlyList<IFighter> allies, IReadOnlyList<IFighter> enemies, IRandom random);
}

namespace Brassfold.Cinderlot.Model.Shared.Battle;

/// <summary>The enrage of one battle: heals weaken as the fight drags on, so that it ends.</summary>
public interface IEnrageContainer
{
    /// <summary>Raised by every <see cref="UpdateCurrentEnrage"/>, whether or not the step changed.</summary>
    event Action? OnCurrentEnrageUpdate;

    string Key { get; }

    /// <summary>The step in force; null before the first is reached.</summary>
    EnrageParams? CurrentEnrage { get; }

    /// <summary>The action points that both squads have spent on skills.</summary>
    decimal SpendedAp { get; }

    IReadOnlyCollection<EnrageParams> EnrageParams { get; }

    void UpdateCurrentEnrage();
}

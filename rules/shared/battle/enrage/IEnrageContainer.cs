namespace Brassfold.Cinderlot.Model.Shared.Battle;

/// <summary>The enrage effect of a battle. It reduces healing step by step, so that even long battles end.</summary>
public interface IEnrageContainer
{
    /// <summary>Raised after every call of <see cref="UpdateCurrentEnrage"/>, even if the enrage step has not changed.</summary>
    event Action? OnCurrentEnrageUpdate;

    string Key { get; }

    /// <summary>The current enrage step, or null before the first one.</summary>
    EnrageParams? CurrentEnrage { get; }

    /// <summary>The action points that both squads have spent on skills.</summary>
    decimal SpendedAp { get; }

    IReadOnlyCollection<EnrageParams> EnrageParams { get; }

    void UpdateCurrentEnrage();
}

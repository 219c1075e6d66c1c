namespace Brassfold.Cinderlot.Model.Shared.Battle;

/// <summary>The enrage effect of a battle, which reduces healing step by step, so that long battles end.</summary>
public interface IEnrageContainer
{
    /// <summary>Raised by every call of <see cref="UpdateCurrentEnrage"/>, even if the step has not changed.</summary>
    event Action? OnCurrentEnrageUpdate;

    string Key { get; }

    /// <summary>The current step, or null before the first one.</summary>
    EnrageParams? CurrentEnrage { get; }

    /// <summary>The action points that both squads have spent on skills.</summary>
    decimal SpendedAp { get; }

    IReadOnlyCollection<EnrageParams> EnrageParams { get; }

    void UpdateCurrentEnrage();
}

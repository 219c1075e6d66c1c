namespace Brassfold.Cinderlot.Model.Shared.Battle;

/// <summary>Counts the action points that both squads have spent on skills, and determines the current enrage step.</summary>
public sealed class EnrageContainer : IEnrageContainer
{
    private readonly EnrageParams[] steps;

    public EnrageContainer(string key, IEnumerable<EnrageParams> enrageParams, decimal spendedAp)
    {
        Key = key;
        steps = [.. enrageParams];
        SpendedAp = spendedAp;
        UpdateCurrentEnrage();
    }

    public event Action? OnCurrentEnrageUpdate;

    public string Key { get; }

    public EnrageParams? CurrentEnrage { get; private set; }

    public decimal SpendedAp { get; private set; }

    public IReadOnlyCollection<EnrageParams> EnrageParams => steps;

    public void AddSpendedPoints(decimal spendedPoints) => SpendedAp += spendedPoints;

    public void UpdateCurrentEnrage()
    {
        EnrageParams? highest = null;
        foreach (EnrageParams step in steps)
        {
            // If several steps have the same threshold, the last one is used.
            if (step.Treshold <= SpendedAp && (highest is null || step.Treshold >= highest.Treshold)) highest = step;
        }

        CurrentEnrage = highest ?? CurrentEnrage;
        OnCurrentEnrageUpdate?.Invoke();
    }
}

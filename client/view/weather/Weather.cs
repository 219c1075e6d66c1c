namespace Brassfold.Cinderlot.View;

/// <summary>The weather in the town and on the map. It changes between calm, wind and heat while the player cannot see it.</summary>
public sealed class Weather
{
    private const float ShortestSpell = 90;

    private double? changedAt;
    private int change;

    public bool IsWindy => change < 0;

    public bool IsSunny => change > 0;

    public void Update()
    {
        changedAt ??= Time.Now;
        if (Time.Now - changedAt <= ShortestSpell || Chance.Range(0, 3) == 0) return;

        change = change != 0 ? 0 : Chance.Value < 0.5f ? -1 : 1;
        changedAt = Time.Now;
    }
}

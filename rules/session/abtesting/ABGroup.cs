namespace Brassfold.Cinderlot.Lib.Model;

/// <summary>One of the groups into which an A/B test divides the players.</summary>
public sealed class ABGroup(string id, int weight)
{
    public string ID { get; } = string.IsNullOrEmpty(id) ? throw new ArgumentException("id is null or empty") : id;

    public int Weight { get; } = weight < 0 ? throw new ArgumentException("weight is negative") : weight;
}

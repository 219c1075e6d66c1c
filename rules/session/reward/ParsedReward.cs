namespace Brassfold.Cinderlot.Lib.Model;

/// <summary>The contents of a reward, before the player receives them.</summary>
public sealed class ParsedReward
{
    /// <summary>The items, in the order in which they were created.</summary>
    public List<Item> Items { get; } = [];

    public Dictionary<ResourceEnum, float> Resources { get; } = [];

    public Dictionary<CurrencyEnum, int> Currencies { get; } = [];

    public List<Hero> Heroes { get; } = [];
}

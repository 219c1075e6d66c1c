namespace Brassfold.Cinderlot.Lib.Model;

/// <summary>What a list of drops comes to. None of it is the player's yet.</summary>
public sealed class ParsedReward
{
    /// <summary>In the order in which they were generated.</summary>
    public List<Item> Items { get; } = [];

    public Dictionary<ResourceEnum, float> Resources { get; } = [];

    public Dictionary<CurrencyEnum, int> Currencies { get; } = [];

    public List<Hero> Heroes { get; } = [];
}

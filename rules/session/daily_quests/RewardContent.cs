namespace Brassfold.Cinderlot.Lib.Model;

/// <summary>One entry in the contents of a chest that the player earns with daily or weekly tasks.</summary>
public sealed record RewardContent(string RewardKey, ItemDropType DropType, string DropKey, int Amount) : IContainDrop
{
    public IReadOnlyList<ItemDropType> ForbiddenTypes => [];
}

namespace Brassfold.Cinderlot.Lib.Model;

/// <summary>One thing that a score chest holds.</summary>
public sealed record RewardContent(string RewardKey, ItemDropType DropType, string DropKey, int Amount) : IContainDrop
{
    public IReadOnlyList<ItemDropType> ForbiddenTypes => [];
}

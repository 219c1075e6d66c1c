namespace Brassfold.Cinderlot.Lib.Model;

/// <summary>One entry in the contents of a score chest.</summary>
public sealed record RewardContent(string RewardKey, ItemDropType DropType, string DropKey, int Amount) : IContainDrop
{
    public IReadOnlyList<ItemDropType> ForbiddenTypes => [];
}

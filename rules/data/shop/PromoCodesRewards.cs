/*
 * Maps the reward columns of a promo code onto the drop properties of IContainDrop.
 */
namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>One reward of a promo code.</summary>
public sealed class PromoCodesRewards : BaseItem, IContainDrop
{
    [Indexed]
    public string Key { get; init; } = "";

    [DataName("RewardType")]
    public ItemDropType DropType { get; init; }

    [DataName("RewardKey")]
    public string DropKey { get; init; } = "";

    [DataName("RewardAmount")]
    public int Amount { get; init; }

    /// <summary>
    /// Empty, so this row type excludes no drop type.
    /// </summary>
    public IReadOnlyList<ItemDropType> ForbiddenTypes => [];
}

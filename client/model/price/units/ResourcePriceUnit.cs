namespace Brassfold.Cinderlot.Model.Price;

/// <summary>A part of a price that the player pays with a resource, such as fuel or scrap.</summary>
public sealed class ResourcePriceUnit(ResourceEnum resourceType, int amount) : QuantitativePriceUnit(amount), IResourcePriceUnit
{
    public ResourceEnum ResourceType { get; } =
        resourceType != ResourceEnum.None ? resourceType : throw new ArgumentException(nameof(resourceType));

    protected override object Goods => ResourceType;

    public override string ToString() => $"{nameof(ResourcePriceUnit)}: ResourceType {ResourceType}, amount {Amount}";
}

namespace Brassfold.Cinderlot.Model;

/// <summary>The type of payment for a price: a currency, a resource or items.</summary>
public enum PriceTypeEnum
{
    Currency = 0,
    Resource = 1,
    Items = 2,
}

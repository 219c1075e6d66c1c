namespace Brassfold.Cinderlot.Model;

/// <summary>What a price is paid in.</summary>
public enum PriceTypeEnum
{
    Currency = 0,
    Resource = 1,
    Items = 2,
}

namespace Brassfold.Cinderlot.Model;

/// <summary>A currency that players own.</summary>
public enum CurrencyEnum
{
    Soft = 0,
    Hard = 1,
    Exp = 2,
    VictoryToken = 3,
}

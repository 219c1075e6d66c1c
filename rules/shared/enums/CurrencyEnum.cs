namespace Brassfold.Cinderlot.Model;

/// <summary>A currency of the game: coins (Soft), gems (Hard), experience and victory tokens.</summary>
public enum CurrencyEnum
{
    Soft = 0,
    Hard = 1,
    Exp = 2,
    VictoryToken = 3,
}

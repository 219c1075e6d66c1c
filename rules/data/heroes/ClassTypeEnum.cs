namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>The kinds of class. Only a main class starts a chain of promotions.</summary>
public enum ClassTypeEnum
{
    Main = 0,
    Master = 1,
    Monster = 2,
}

namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>
/// The type of a hero class. Promotions begin with a main class and lead to master classes. The game does not use the type Monster.
/// </summary>
public enum ClassTypeEnum
{
    Main = 0,
    Master = 1,
    Monster = 2,
}

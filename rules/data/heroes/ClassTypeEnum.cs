namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>The type of a class. Promotions begin with a main class and lead to master classes. Monsters have their own type.</summary>
public enum ClassTypeEnum
{
    Main = 0,
    Master = 1,
    Monster = 2,
}

namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>The types of classes. A promotion chain always starts with a main class.</summary>
public enum ClassTypeEnum
{
    Main = 0,
    Master = 1,
    Monster = 2,
}

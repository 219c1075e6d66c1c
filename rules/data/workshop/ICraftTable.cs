namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>A design that players unlock when their workshop reaches a certain level.</summary>
public interface ICraftTable
{
    string Key { get; }
    DrawingType DrawingType { get; }
    int ForgeLevel { get; }
}

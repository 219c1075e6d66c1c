namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>A design that players unlock with a workshop level.</summary>
public interface ICraftTable
{
    string Key { get; }
    DrawingType DrawingType { get; }
    int ForgeLevel { get; }
}

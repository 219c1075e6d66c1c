namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>A design that a level of the workshop unlocks.</summary>
public interface ICraftTable
{
    string Key { get; }
    DrawingType DrawingType { get; }
    int ForgeLevel { get; }
}

namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>A design. Its forge level is the workshop level that unlocks it, or 0 if it is only unlocked in other ways.</summary>
public interface ICraftTable
{
    string Key { get; }
    DrawingType DrawingType { get; }
    int ForgeLevel { get; }
}

namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>The common columns of the tables for the contents of chests and for random drops.</summary>
public interface IChestContent
{
    string Key { get; }
    int PresentationImportance { get; }
}

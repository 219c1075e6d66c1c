namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>A row in the table for the contents of chests or in the one for random drops.</summary>
public interface IChestContent
{
    string Key { get; }
    int PresentationImportance { get; }
}

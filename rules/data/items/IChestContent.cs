namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>A row of a chest or drop table, as the client shows it.</summary>
public interface IChestContent
{
    string Key { get; }
    int PresentationImportance { get; }
}

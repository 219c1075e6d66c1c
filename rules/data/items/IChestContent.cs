namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>A row of a chest or of a drop table, as the client lists it.</summary>
public interface IChestContent
{
    string Key { get; }
    int PresentationImportance { get; }
}

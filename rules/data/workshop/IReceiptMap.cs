namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>A row from which the server creates a recipe for the workshop.</summary>
public interface IReceiptMap
{
    string Key { get; }
}

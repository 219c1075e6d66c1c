namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>A row from which the workshop can build a recipe.</summary>
public interface IReceiptMap
{
    string Key { get; }
}

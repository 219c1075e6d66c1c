namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>A word that no player may have in his name.</summary>
public sealed class PlayerNameForbidden : BaseItem
{
    [Unique]
    public string Text { get; init; } = "";
}

namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>A word that player names must not contain. <see cref="ForbiddenWords"/> explains what "_" in a word means.</summary>
public sealed class PlayerNameForbidden : BaseItem
{
    [Unique]
    public string Text { get; init; } = "";
}

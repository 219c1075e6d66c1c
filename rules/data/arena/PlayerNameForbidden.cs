namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>A word that no player may have in his name. <see cref="ForbiddenWords"/> says what a "_" in it means.</summary>
public sealed class PlayerNameForbidden : BaseItem
{
    [Unique]
    public string Text { get; init; } = "";
}

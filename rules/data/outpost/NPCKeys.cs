namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>A character in the game with whom players can talk.</summary>
public sealed class NPCKeys : BaseItem
{
    [Unique]
    public string Key { get; init; } = "";

    public string IconKey { get; init; } = "";
    public string WelcomeLocalKey { get; init; } = "";
    public string LocalizationKey { get; init; } = "";
}

using Brassfold.Cinderlot.Lib.Storage.Quests;

namespace Brassfold.Cinderlot.Lib.Model.Quests;

/// <summary>A dialogue in which the player must select an option.</summary>
public sealed class DialogueInfo(string key, string id, bool hasIcon, IEnumerable<DialogueOption> options)
{
    /// <summary>The key of the spoken text.</summary>
    public string Key => key;

    /// <summary>The ID of the speaker.</summary>
    public string ID => id;

    public bool HasIcon => hasIcon;

    public IReadOnlyList<DialogueOption> Options { get; } = [.. options];
}

public sealed record DialogueOption(IOption Option);

using Brassfold.Cinderlot.Lib.Storage.Quests;

namespace Brassfold.Cinderlot.Lib.Model.Quests;

/// <summary>A dialogue that waits for the player's answer.</summary>
public sealed class DialogueInfo(string key, string id, bool hasIcon, IEnumerable<DialogueOption> options)
{
    /// <summary>The text key of what is said.</summary>
    public string Key => key;

    /// <summary>Who says it.</summary>
    public string ID => id;

    public bool HasIcon => hasIcon;

    public IReadOnlyList<DialogueOption> Options { get; } = [.. options];
}

/// <summary>One answer that a dialogue offers.</summary>
public sealed record DialogueOption(IOption Option);

using System.Collections.ObjectModel;

namespace Brassfold.Cinderlot.Lib.Storage.Quests;

/// <inheritdoc cref="Quest"/>
public interface IQuest : IReadOnlyDictionary<ushort, INode>
{
    ushort ID { get; }

    /// <summary>The ID of the quest in the oldest saved records, or 0 if the quest is newer.</summary>
    int BackCapabilityID { get; }

    string TitleKey { get; }
    string DescriptionKey { get; }
    string LocationKey { get; }
    bool AppearInLog { get; }
}

/// <summary>A quest of the story. It contains its nodes by ID, in the order of the project file.</summary>
public sealed class Quest(ushort id, IEnumerable<INode> nodes, string titleKey, string descriptionKey, string locationKey, bool appearInLog)
    : ReadOnlyDictionary<ushort, INode>(ById(nodes)), IQuest
{
    public ushort ID => id;
    public int BackCapabilityID { get; init; }
    public string TitleKey => titleKey;
    public string DescriptionKey => descriptionKey;
    public string LocationKey => locationKey;
    public bool AppearInLog => appearInLog;

    private static OrderedDictionary<ushort, INode> ById(IEnumerable<INode> nodes) =>
        new(nodes.Select(node => KeyValuePair.Create(node.ID, node)));
}

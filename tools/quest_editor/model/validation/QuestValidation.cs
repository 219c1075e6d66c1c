using Brassfold.Cinderlot.Model.Quests.Validation.Graph;

namespace Brassfold.Cinderlot.Model.Quests.Validation;

/// <summary>Checks a quest and all its nodes against the validation rules.</summary>
internal sealed partial class QuestValidation(IQuest quest, IReadOnlyCollection<string>? npcKeys, Findings findings)
{
    /// <summary>Searches the paths of the quest. Null if the graph has errors that prevent a search.</summary>
    private Gvalidator? paths;

    public void Validate()
    {
        if (string.IsNullOrEmpty(quest.Name.Value)) Add("'Name' not set");
        ValidateLog();

        if (quest.Nodes.Count == 0)
        {
            Add("Has no any nodes");
            return;
        }

        FindPaths();
        INode[] roots = [.. quest.Nodes.Where(node => node is IRootNode)];
        if (roots.Length == 0) Add("Has no any 'Root' nodes");
        if (roots.Length > 1) Add($"Has multiply 'Root' nodes ({string.Join(", ", roots.Select(GetNodeName))})");
        if (!quest.Nodes.Any(node => node is IExitNode)) Add("Has no any 'Exit' nodes");

        foreach (INode node in quest.Nodes) Validate(node);
    }

    private static string GetNodeName(INode node)
    {
        string? name = string.IsNullOrEmpty(node.Name.Value) ? "Unnamed" : node.Name.Value;
        return $"{node.NodeType}Node {{ Id: {node.LocalID}, Stage: {node.Stage}, Name: '{name}' }}";
    }

    /// <summary>
    /// Checks the texts for the quest log. A quest in the quest log needs title, description and location. Other quests must not have them.
    /// </summary>
    private void ValidateLog()
    {
        (string Name, string? Key)[] texts =
        [
            ("Title key", quest.TitleKey.Value),
            ("Description key", quest.DescriptionKey.Value),
            ("Location key", quest.LocationKey.Value),
        ];
        bool appears = quest.AppearInLog.Value;

        foreach ((string name, string? key) in texts)
        {
            if (string.IsNullOrEmpty(key) == appears)
                Add($"'{name}' {(appears ? "not set" : "set")} while 'Appear in quest log' is {appears}");
        }

        foreach ((string name, string? key) in texts)
        {
            if (appears && !string.IsNullOrEmpty(key) && !Helper.IsLocalizationKeyValid(key))
                Add($"'{name}' has invalid localization key '{key}'");
        }
    }

    private void FindPaths()
    {
        try
        {
            paths = new Gvalidator(quest);
        }
        catch (QuestValidationException failure)
        {
            Add(new GraphValidationException(quest, null, $"Graph is insufficient. Fix previous exceptions first\r\n{failure.Message}"));
        }
    }

    private void Add(QuestValidationException? error)
    {
        if (error is not null) findings.Errors.Add(error);
    }

    private void Add(string message) => Add(new QuestValidationException(quest, message));
}

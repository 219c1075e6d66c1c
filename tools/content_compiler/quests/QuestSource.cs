using System.Text;
using System.Text.Json;
using Data;
using Google.Protobuf;

namespace Cinderlot.ContentCompiler;

/// <summary>The quest project as saved by the editor, with the line on which each quest and node begins.</summary>
internal sealed class QuestSource
{
    private const int QuestDepth = 2;
    private const int NodeDepth = 4;

    private readonly string file;

    // Two nodes with the same content are equal, so the dictionary must compare references.
    private readonly Dictionary<IMessage, int> lines = new(ReferenceEqualityComparer.Instance);

    private QuestSource(string file, Project project, List<Element> outline)
    {
        this.file = file;
        Project = project;
        IEnumerable<IMessage> inClosingOrder = project.Quests.SelectMany(quest => quest.Nodes.Append<IMessage>(quest));
        foreach (var (message, element) in inClosingOrder.Zip(outline)) lines[message] = element.Line;
    }

    public Project Project { get; }

    /// <summary>Reads a quest project. If the file is not valid, adds the reason to <paramref name="mistakes"/> and returns null.</summary>
    public static QuestSource? Read(string file, ReadOnlySpan<byte> json, List<Mistake> mistakes)
    {
        if (json.StartsWith(Encoding.UTF8.Preamble)) json = json[Encoding.UTF8.Preamble.Length..];

        List<Element> outline = [];
        try
        {
            outline = ReadOutline(json);
            return new QuestSource(file, Project.Parser.ParseJson(Encoding.UTF8.GetString(json)), outline);
        }
        catch (JsonException error)
        {
            mistakes.Add(DamagedFile(file, error));
        }
        catch (InvalidProtocolBufferException error)
        {
            // The parser reports no line number, so this finds the first element that cannot be parsed. Nodes come before the quest that
            // contains them, so a mistake in a node is reported at the node and not at the quest.
            mistakes.Add(new Mistake(file, outline.Find(element => !element.Parses())?.Line ?? 1, error.Message));
        }
        return null;
    }

    public static Mistake DamagedFile(string file, JsonException error)
    {
        // Removes the position at the end of the message, because its line numbers begin with 0.
        string reason = error.Message.Split(" LineNumber: ")[0].TrimEnd('|', ' ');
        return new Mistake(file, (int)(error.LineNumber ?? 0) + 1, $"the file is damaged: {reason}");
    }

    public Mistake At(IMessage questOrNode, string text) => new(file, lines[questOrNode], text);

    /// <summary>Returns every node and quest of the text, in the order in which their JSON objects end.</summary>
    private static List<Element> ReadOutline(ReadOnlySpan<byte> json)
    {
        var outline = new List<Element>();
        var open = new Stack<(int Start, int Line)>();
        var reader = new Utf8JsonReader(json);
        bool inQuests = false;
        int line = 1, counted = 0;
        while (reader.Read())
        {
            if (reader is { TokenType: JsonTokenType.PropertyName, CurrentDepth: 1 }) inQuests = reader.ValueTextEquals("Quests");
            if (!inQuests || reader.CurrentDepth is not (QuestDepth or NodeDepth)) continue;

            int position = (int)reader.TokenStartIndex;
            if (reader.TokenType == JsonTokenType.StartObject)
            {
                line += json[counted..position].Count((byte)'\n');
                counted = position;
                open.Push((position, line));
            }
            else if (reader.TokenType == JsonTokenType.EndObject)
            {
                var (start, firstLine) = open.Pop();
                MessageParser parser = reader.CurrentDepth == QuestDepth ? Quest.Parser : Node.Parser;
                outline.Add(new Element(firstLine, Encoding.UTF8.GetString(json[start..(position + 1)]), parser));
            }
        }
        return outline;
    }

    private sealed record Element(int Line, string Json, MessageParser Parser)
    {
        public bool Parses()
        {
            try
            {
                Parser.ParseJson(Json);
                return true;
            }
            catch (InvalidProtocolBufferException)
            {
                return false;
            }
        }
    }
}

using System.Text;
using Brassfold.Cinderlot.Lib.Storage;
using Brassfold.Cinderlot.Lib.Storage.Maps;
using Brassfold.Cinderlot.Model;
using Brassfold.Cinderlot.Model.Shared;

namespace Cinderlot.ContentCompiler;

/// <summary>Contains all keys that the game's files define.</summary>
/// <remarks>
/// Keys are looked up in targets, which are separated by spaces. A target is a table ("QuestItems"), a column of a table
/// ("TavernParams.Level") or a list with its own name ("texts").
/// </remarks>
internal sealed class KeyCatalogue(IReadOnlyDictionary<string, byte[]> files)
{
    public const string Texts = "texts";
    public const string Money = "currencies resources";
    public const string Blueprints = "CraftItemBlueprint CraftEquipmentBlueprints";
    public const string Designs = "CraftItemDesign CraftEquipmentDesign CraftCarUpgrade";
    public const string Priceable = $"CraftMaterials CraftModKeys ChestKeys QuestItems {Blueprints}";
    public const string Items = $"{Priceable} TavernContracts TalismanKeys CraftNaniteKeys EquipmentUniqueKeys";

    /// <summary>
    /// Names that combine several lists of keys. The layout files of the quest editor use them to define which keys a text field suggests.
    /// </summary>
    private static readonly Dictionary<string, string> Groups = new() { ["items"] = $"{Money} {Items}", ["designs"] = Designs };

    private readonly Dictionary<string, HashSet<string>> lists = new()
    {
        ["currencies"] = [.. Enum.GetNames<CurrencyEnum>()],
        ["resources"] = [.. OwnedResources.All.Select(resource => $"{resource}")],
        ["stats"] = new(Enum.GetNames<StatType>(), StringComparer.OrdinalIgnoreCase),
        ["rarities"] = new(Enum.GetNames<RarityEnum>(), StringComparer.OrdinalIgnoreCase),
    };

    /// <summary>Reads the files that designers edit, without a previous build.</summary>
    public KeyCatalogue(string contentFolder) : this(
        GameFiles.ReadTables(contentFolder).Files.Where(file => file.Value.Length > 0).ToDictionary())
    {
    }

    public HashSet<string> this[string target]
    {
        get => lists.TryGetValue(target, out HashSet<string>? keys) ? keys : lists[target] = Read(target);
        set => lists[target] = value;
    }

    /// <summary>The quest items that only the story takes from the player, because no recipe uses them.</summary>
    public IEnumerable<string> StoryItems =>
        RowsOf("QuestItems", "Category")
            .Where(row => row["category"].Equals(nameof(QuestItemEnum.QuestItems), StringComparison.OrdinalIgnoreCase))
            .Select(row => row["key"])
            .Except(this["CraftItemRecipes.IngredientKey"]).Except(this["CraftEquipmentRecipes.IngredientKey"]);

    /// <summary>The threat levels of the squads that roam each location.</summary>
    public ILookup<string, ThreatLevelEnum> RoamingRanks => field ??= RowsOf("DungeonMobSquads", "ThreatLevel")
        .ToLookup(
            row => row["key"],
            row => Enum.TryParse(row["threatlevel"], ignoreCase: true, out ThreatLevelEnum level) ? level : default);

    public static bool IsTexts(string file) => file.StartsWith("Localization", StringComparison.Ordinal);

    /// <summary>
    /// Returns an error message if none of the targets contains the key, otherwise null. An empty key and "None" are always valid.
    /// </summary>
    public string? FindMistake(string key, string targets)
    {
        string[] names = targets.Split(' ');
        if (key is "" or "None" || names.Any(target => this[target].Contains(key))) return null;

        string? nearest = names.SelectMany(target => this[target]).MinBy(known => Distance(known, key));
        string letters = key.Any(letter => letter > '~') ? ", in Latin letters" : "";
        string advice = nearest is not null && Distance(nearest, key) <= key.Length / 3 ? $". Is \"{nearest}\" meant{letters}?" : "";
        return $"there is no \"{key}\" in {string.Join(", ", names.Select(SourceOf))}{advice}";
    }

    public IEnumerable<string> Find(string targets) =>
        targets.Split(' ').SelectMany(target => Groups.TryGetValue(target, out string? group) ? Find(group) : this[target]);

    /// <summary>Returns the name of the file in which designers define the keys of the target, or the name of a list without a file.</summary>
    private string SourceOf(string target) => target.Split('.') switch
    {
        ["MonsterSquad"] => "Squads.csv", // the table is calculated from this file
        [string table] => files.ContainsKey($"{table}.csv") ? $"{table}.csv" : table,
        [string table, string column] => $"{table}.csv ({column})",
        _ => target,
    };

    private HashSet<string> Read(string target)
    {
        string[] name = target.Split('.');
        string column = name.ElementAtOrDefault(1) ?? "Key";
        return [.. RowsOf(name[0], column).Select(row => row[column.ToLowerInvariant()])];
    }

    /// <summary>Returns the rows of a table. Throws an exception if the column is missing.</summary>
    private IEnumerable<Dictionary<string, string>> RowsOf(string table, string column = "Key") =>
        from file in files
        where table == Texts ? IsTexts(file.Key) : file.Key == $"{table}.csv"
        let text = Encoding.UTF8.GetString(file.Value)
        let headers = CsvReader.SplitCsvLine(text.Split('\n')[0])
        from row in headers.Contains(column, StringComparer.OrdinalIgnoreCase)
            ? CsvReader.ReadToDict(CsvReader.SplitCsvGrid(text))
            : throw new ParsingException(new Fault(new Place(file.Key, 1, column), "the column is missing"))
        select row;

    /// <summary>Counts how many letters must be added, removed or replaced to get from one word to the other.</summary>
    private static int Distance(string one, string other)
    {
        int[] row = [.. Enumerable.Range(0, other.Length + 1)];
        for (int i = 1; i <= one.Length; i++)
        {
            int diagonal = row[0]++;
            for (int j = 1; j <= other.Length; j++)
            {
                int replaced = diagonal + (one[i - 1] == other[j - 1] ? 0 : 1);
                diagonal = row[j];
                row[j] = Math.Min(replaced, 1 + Math.Min(row[j], row[j - 1]));
            }
        }
        return row[^1];
    }
}

using System.Text.Json;
using Google.Protobuf;

namespace Brassfold.Cinderlot.Model.Tavern;

/// <summary>
/// Reads and writes the player's tactics on this device. The game cannot restore them from the server, because a hero's data contains
/// only the ID of his tactic.
/// </summary>
internal static class StoredTactics
{
    /// <summary>The preference that contains a copy of tactics that could not be read. The next save overwrites the original.</summary>
    public const string UnreadableKey = "Tactics_unreadable";

    private static readonly JsonParser Parser = new(JsonParser.Settings.Default.WithIgnoreUnknownFields(true));

    public static void Write(IEnumerable<ITacticModel> tactics) =>
        PlayerPrefsWrapper.SaveTactics(JsonFormatter.Default.Format(new Msg.TacticsMessage(tactics.Select(TacticFactory.Create))));

    public static List<TacticModel> Read(IReadOnlyList<HeroClassInfo> classes)
    {
        string text = PlayerPrefsWrapper.GetTactics();
        List<TacticModel> tactics = [];
        if (text.Length == 0) return tactics;

        Attempt(text, () =>
        {
            using JsonDocument stored = JsonDocument.Parse(text);
            if (!stored.RootElement.TryGetProperty(nameof(Msg.TacticsMessage.HeroesTactics), out JsonElement entries)) return;

            // Tactics are read one by one, so that an unreadable tactic does not prevent the others from loading.
            foreach (JsonElement entry in entries.EnumerateArray()) Attempt(text, () => Add(entry));
        });
        return tactics;

        void Add(JsonElement entry)
        {
            TacticModel tactic = TacticFactory.Create(Parser.Parse<Msg.HeroTacticMessage>(entry.GetRawText()));
            if (tactic.UsesOnly(classes.First(info => info.ClassKey == tactic.Class).Skills)) tactics.Add(tactic);
        }
    }

    private static void Attempt(string text, Action read)
    {
        try
        {
            read();
        }
        catch (Exception failure) when (failure is JsonException or InvalidOperationException or IOException)
        {
            Log.Exception(failure);
            OxmirePlayerPrefs.SetString(UnreadableKey, text);
        }
    }
}

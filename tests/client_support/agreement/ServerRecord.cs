/*
 * Walks the saved record and the client's models side by side and collects a line of text for each
 * disagreement. The constructor fills a table of rules by message class; FindDifferences then
 * starts at the player, and Compare descends through messages and lists until it reaches simple
 * values, which Values judges. FieldRules.Unknown on either side ends the descent for that field.
 * FindForgottenFields walks the format's descriptors instead of data, to find fields that no rule
 * mentions. Settle the game before reading the record, as AssertAgrees does.
 */
using System.Collections;
using Google.Protobuf.Reflection;
using Tarnel.Logging;
using Zelkor.ZelkorLib.Logging;
using IMessage = Google.Protobuf.IMessage;

namespace Brassfold.Cinderlot.Tests.Play;

/// <summary>Compares the record that the server would save now with the client's models, field by field.</summary>
/// <remarks>
/// Each compared message of the newest save format has its own <see cref="FieldRules"/>. They are defined in the file of the feature, such
/// as ServerRecord.Map.cs.
/// </remarks>
public sealed partial class ServerRecord
{
    private const string Retired = "Used only by old records.";
    private const string RandomDraws = "The client must not be able to predict the server's random draws.";
    private const string OnlyItsEffect = "The client receives only the resulting values. They are compared after a login.";

    private static readonly UserLogger Silence = new(LogManager.Dummy.GetLogger(nameof(ServerRecord)));

    /// <summary>
    /// Keyed by the generated class of the saved message. Each class can be added once, because a
    /// second Add for it throws.
    /// </summary>
    private readonly Dictionary<Type, FieldRules> rulesByType = [];
    private readonly TestClient game;

    public ServerRecord(TestClient game)
    {
        this.game = game;
        AddPlayer();
        AddHeroes();
        AddItems();
        AddMap();
        AddBattle();
        AddTrade();
        AddQuests();
    }

    private long Now => game.Host.Clock.GetUtcNow().UtcTicks;

    /// <summary>Creates the record as the server would save it now. Call <see cref="HeadlessGame.Settle"/> first.</summary>
    public SavedPlayer Read() => Lib.Data.Data.GetPlayer(game.OnServer, Silence, game.Host.Stuff);

    /// <summary>
    /// The game itself stands for the client's side of the whole player. An empty list means that
    /// no compared field differs.
    /// </summary>
    public List<string> FindDifferences(SavedPlayer saved)
    {
        List<string> differences = [];
        Compare("Player", saved, game, differences);
        CompareRating(differences);
        return differences;
    }

    /// <summary>
    /// The message shows at most 20 differences, but a single one is enough to fail.
    /// </summary>
    public void AssertAgrees()
    {
        game.Settle();
        List<string> differences = FindDifferences(Read());
        Assert.True(differences.Count == 0, string.Join('\n', differences.Take(20)));
    }

    /// <summary>The fields of the save format that have neither a comparison nor a reason for being left out.</summary>
    public IEnumerable<string> FindForgottenFields() => FindForgottenFields(SavedPlayer.Descriptor).Distinct();

    /// <summary>
    /// Returns the message type to descend into, or null for a simple field. A map from numbers to
    /// messages gives the type of its values, and a map from numbers to numbers gives null.
    /// DecimalValue counts as simple because Values.Unwrap turns it into a decimal.
    /// </summary>
    private static MessageDescriptor? MessageIn(FieldDescriptor field) => field switch
    {
        { IsMap: true } => MessageIn(field.MessageType.FindFieldByName("value")),
        { FieldType: FieldType.Message } when field.MessageType != Lib.Common.V1.DecimalValue.Descriptor => field.MessageType,
        _ => null,
    };

    private static DateTime Utc(long ticks) => new(ticks);

    /// <summary>
    /// Descends only into compared fields; a field with a reason is left out together with its
    /// contents. If a message has no rules, its own fields are all reported. A type reached by
    /// several paths repeats its fields, which the public overload removes.
    /// </summary>
    private IEnumerable<string> FindForgottenFields(MessageDescriptor message)
    {
        FieldRules? rules = rulesByType.GetValueOrDefault(message.ClrType);
        foreach (FieldDescriptor field in message.Fields.InDeclarationOrder())
        {
            if (rules?.Pairs.Exists(pair => pair.Fields.Contains(field.PropertyName)) != true)
            {
                if (rules?.Reasons.ContainsKey(field.PropertyName) != true) yield return field.FullName;
            }
            else if (MessageIn(field) is { } inner)
            {
                foreach (string forgotten in FindForgottenFields(inner)) yield return forgotten;
            }
        }
    }

    /// <summary>
    /// Stores the rules before they are filled. The caller chains its calls on the returned object,
    /// which is the one in the table.
    /// </summary>
    private FieldRules<TSaved, TKnown> Add<TSaved, TKnown>() where TSaved : IMessage
    {
        var rules = new FieldRules<TSaved, TKnown>();
        rulesByType.Add(typeof(TSaved), rules);
        return rules;
    }

    private T Get<T>() where T : notnull => game.Get<T>();

    /// <summary>
    /// Zero stands for an unset time and stays the default. Adding a negative offset to it would
    /// throw.
    /// </summary>
    private DateTime Local(long ticks) => ticks == 0 ? default : Utc(ticks) + game.Host.Clock.GetLocalNow().Offset;

    /// <summary>
    /// Unwrapping comes first, because a DecimalValue is itself a message and would otherwise need
    /// rules. A saved message without a client object falls through to Agree and gives one line
    /// instead of one per field.
    /// </summary>
    private void Compare(string path, object? saved, object? known, List<string> differences)
    {
        (saved, known) = (Values.Unwrap(saved), Values.Unwrap(known));
        if (saved == FieldRules.Unknown || known == FieldRules.Unknown) return;

        if (saved is IMessage && known is not null)
        {
            if (!rulesByType.TryGetValue(saved.GetType(), out FieldRules? rules))
                throw new InvalidOperationException($"{path}: {nameof(ServerRecord)} has no rules for {saved.GetType()}. Add it there");

            foreach (FieldRules.Pair pair in rules.Pairs)
                Compare($"{path}.{pair.Fields[^1]}", pair.Saved(saved), pair.Known(known), differences);
        }
        else if (saved is IEnumerable savedList and not string && known is IEnumerable knownList)
        {
            CompareLists(path, [.. savedList.Cast<object>()], [.. knownList.Cast<object>()], differences);
        }
        else if (!Values.Agree(saved, known))
        {
            differences.Add($"{path}: {Values.Text(saved)} on the server, {Values.Text(known)} on the client");
        }
    }

    /// <summary>
    /// Compares a saved list with the client's list. Matches the entries by name, because client and server sort them differently.
    /// </summary>
    private void CompareLists(string path, object[] saved, object[] known, List<string> differences)
    {
        if (saved.Length != known.Length)
            differences.Add($"{path}: {saved.Length} entries on the server, {known.Length} on the client");
        if (saved.Length == 0) return;

        // Entries without rules, such as plain numbers, are named by their own value. The first
        // saved entry decides for the whole list, which is why an empty one returns earlier.
        FieldRules.Pair? naming = rulesByType.GetValueOrDefault(saved[0].GetType())?.Pairs[0];
        Dictionary<string, object?> onServer = ByName(saved, naming?.Saved);
        Dictionary<string, object?> onClient = ByName(known, naming?.Known);
        foreach (string name in onServer.Keys.Union(onClient.Keys))
            Compare($"{path}[{name}]", onServer.GetValueOrDefault(name), onClient.GetValueOrDefault(name), differences);

        // Repeated names get an apostrophe, so two entries named 5 become "5" and "5'" and are
        // paired with the other side in order of appearance.
        static Dictionary<string, object?> ByName(object[] entries, Func<object, object?>? nameOf)
        {
            Dictionary<string, object?> named = [];
            foreach (object entry in entries)
            {
                (object? key, object? value) = Values.AsKeyAndValue(entry) ?? (nameOf is null ? entry : nameOf(entry), entry);
                string name = Values.Text(key);
                while (!named.TryAdd(name, value)) name += "'";
            }

            return named;
        }
    }
}

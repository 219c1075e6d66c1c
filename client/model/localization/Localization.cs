using System.Globalization;
using Brassfold.Common.Model.Logging;
using Cinderlot.Engine.Platform;

namespace Brassfold.Common.Model;

/// <summary>Contains the texts of the current language. If a text is missing there, the English one is used.</summary>
/// <param name="isDebug">Whether unknown keys are shown unchanged. Needed by tools whose messages are not keys.</param>
public sealed class Localization(IResourceStore resources, IDevice device, bool isDebug = false) : ILocalizationInternal
{
    public const string DEFAULT_LANGUAGE = "English";

    private const string BuiltinTable = "BuiltinLocalization";

    private readonly ModelItemWithoutCheck<string> current = new(OxmirePlayerPrefs.GetString("settings_language", device.SystemLanguage));
    private readonly Dictionary<string, string> texts = [];
    private readonly List<string> languages = [];
    private readonly GameCulture culture = new();
    private SimpleTree builtinLocales = [];
    private SimpleTree loadedLocales = [];

    public IReadOnlyModelItem<string> Language => current;

    public IReadOnlyList<string> Languages => languages;

    public bool HasLoadedLocales => loadedLocales.Count > 0;

    private CustomLog Errors => field ??= new(this);

    /// <summary>Returns a built-in text, for messages that are shown before the game has started or after it has ended.</summary>
    public static string GetBuiltinText(string key, string language)
    {
        SimpleTree locales = [];
        LocalizationLoader.ReadInto(locales, ReadEmbeddedTable());
        return (locales.GetValueOrDefault(language) ?? locales[DEFAULT_LANGUAGE])[key].Value!;
    }

    public void InitBuiltinLocalization()
    {
        string table = resources.Load<string>(BuiltinTable) ?? ReadEmbeddedTable();
        builtinLocales = [];
        LocalizationLoader.ReadInto(builtinLocales, table);
        Apply(builtinLocales);
    }

    public void InitLocalizations(SimpleTree locales)
    {
        loadedLocales = locales;
        Apply(locales);
    }

    public void SwitchToLocale(string? language)
    {
        if (string.IsNullOrEmpty(language)) Errors.Error($"[Localization] invalid language '{language}'");
        if (!languages.Contains(DEFAULT_LANGUAGE))
        {
            Errors.Error($"[Localization] default language '{DEFAULT_LANGUAGE}' not found in locales");
            return;
        }

        string chosen = languages.Find(known => known == language) ?? DEFAULT_LANGUAGE;
        texts.Clear();

        // The downloaded texts come last and replace the built-in ones, because they are newer.
        foreach (SimpleTree source in new[] { builtinLocales, loadedLocales })
        {
            Write(source, DEFAULT_LANGUAGE);
            if (chosen != DEFAULT_LANGUAGE) Write(source, chosen);
        }

        culture.SetLanguage(chosen);
        current.Set(chosen);
    }

    public string GetText(string key, params object?[]? args) => GetText_(key, "", "", args);

    public string GetText_(string key, string group, string sender, params object?[]? args)
    {
        args ??= [];
        if (string.IsNullOrEmpty(key))
        {
            string given = args.Length > 0 ? "args - " + string.Join(", ", args) : "";
            Errors.Error($"Error on GetText_: key - {key}, group - {group}, sender - {sender}, {given}key");
            return "##";
        }

        if (isDebug && !texts.ContainsKey(key)) return key;

        string text = Find(key);
        try
        {
            return string.Format(CultureInfo.CurrentCulture, text, args);
        }
        catch (FormatException)
        {
            throw new LocaleFormatException(key, text, args);
        }
    }

    public bool HasText(string key) => texts.ContainsKey(key);

    public List<string> GetKeys() => [.. texts.Keys];

    public void Dump()
    {
        foreach ((string key, string text) in texts) Log.Info($"key: {key} value:{text}");
    }

    private static string ReadEmbeddedTable()
    {
        using var table = new StreamReader(typeof(Localization).Assembly.GetManifestResourceStream(BuiltinTable)
            ?? throw new InvalidOperationException("Failed to load buildin localizatiom"));
        return table.ReadToEnd();
    }

    private string Find(string key)
    {
        if (texts.TryGetValue(key, out string? text)) return text;

        // Before the texts are downloaded, most keys are missing. This is not an error.
        if (HasLoadedLocales) Log.Warning(new LocaleNotFoundException(key).Message);
        return $"#{key}#";
    }

    private void Apply(SimpleTree locales)
    {
        languages.AddRange(locales.Keys.Except(languages).ToArray());
        SwitchToLocale(current.Value);
    }

    private void Write(SimpleTree source, string language)
    {
        if (!source.TryGetValue(language, out SimpleTree? entries)) return;

        foreach ((string key, SimpleTree entry) in entries)
        {
            if (entry.Value?.Replace("\\n", "\r\n").Trim() is { Length: > 0 } text) texts[key] = text;
        }
    }
}

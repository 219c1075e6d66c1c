namespace Cinderlot.Tests.Support;

/// <summary>A temporary folder with the game files of <see cref="NotebookRules"/> and room for a host's records.</summary>
public sealed class HostFolder : IDisposable
{
    private static readonly string[] Tables =
    [
        "LocalizationUI", "LocalizationItems", "LocalizationCharacter", "LocalizationMissions", "LocalizationMobs", "LocalizationQuest",
        "LocalizationTutorial", "LocalizationMisc", "PlayerNameDefaults", "PlayerNameForbiddens", "ClientSettings", "ConversionRates",
        "PromoCodesKeys",
    ];

    public HostFolder()
    {
        Directory.CreateDirectory(GameFiles);
        foreach (string table in Tables) File.WriteAllText(Path.Combine(GameFiles, $"{table}.csv"), $"Key\n{table}\n");
    }

    public string Root { get; } = Directory.CreateTempSubdirectory("cinderlot-host-").FullName;

    public string Data => Path.Combine(Root, "data");

    public string GameFiles => Path.Combine(Root, "files");

    /// <summary>For some moments nobody can read the records or what lies beside them, as on a disk that does not answer.</summary>
    public async Task HideDataAsync(Func<Task> meanwhile)
    {
        string hidden = Path.Combine(Root, "hidden");
        Directory.Move(Data, hidden);
        File.CreateSymbolicLink(Data, Data);
        await meanwhile();
        File.Delete(Data);
        Directory.Move(hidden, Data);
    }

    public void Dispose() => Directory.Delete(Root, recursive: true);
}

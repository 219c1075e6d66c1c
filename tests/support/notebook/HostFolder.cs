using System.Runtime.InteropServices;

namespace Cinderlot.Tests.Support;

/// <summary>A temporary folder with simple game files, for tests of the host. The host creates its data folder there, too.</summary>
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

    /// <summary>Makes the path of the data folder invalid during an action, so that no file can be opened there. Linux only.</summary>
    public async Task HideDataAsync(Func<Task> meanwhile)
    {
        string other = Path.Combine(Root, "other");
        File.CreateSymbolicLink(other, Data); // after the exchange, the path of the data folder is a link to itself, which cannot be opened
        Exchange();
        await meanwhile();
        Exchange();
        File.Delete(other);

        void Exchange()
        {
            if (ExchangeNames(0, other, 0, Data, flags: 2) != 0) throw new IOException($"{Data} cannot be hidden");
        }
    }

    public void Dispose() => Directory.Delete(Root, recursive: true);

    [DllImport("libc", EntryPoint = "renameat2")]
    private static extern int ExchangeNames(int oldFolder, string oldName, int newFolder, string newName, uint flags);
}

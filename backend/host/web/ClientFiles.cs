using Google.Protobuf.WellKnownTypes;
using Tarnel.Networking.Messages;
using Zelkor.ZelkorLib.Data.Storage;
using Zelkor.ZelkorLib.Service;

namespace Cinderlot.Host.Web;

/// <summary>
/// Contains the game files that clients can download, in compressed form. Other files contain promo codes and drop chances and are not
/// accessible.
/// </summary>
internal sealed class ClientFiles
{
    public static readonly string[] Names =
    [
        "LocalizationUI.csv", "LocalizationItems.csv", "LocalizationCharacter.csv", "LocalizationMissions.csv",
        "LocalizationMobs.csv", "LocalizationQuest.csv", "LocalizationTutorial.csv", "LocalizationMisc.csv",
        "PlayerNameDefaults.csv", "PlayerNameForbiddens.csv", "ClientSettings.csv", "ConversionRates.csv",
    ];

    private readonly OrderedDictionary<string, MemoryStorageFile> byPath = [];

    // Compresses the files and gives each one an address that contains its hash, so that no cache returns an outdated file.
    public ClientFiles(MemoryStorage storage)
    {
        foreach (string name in Names)
        {
            if (!storage.Files.TryGetValue(name, out MemoryStorageFile? plain)) continue;

            MemoryStorageFile packed = Pack(plain);
            byPath.Add($"/files/{Convert.ToHexStringLower(Convert.FromBase64String(packed.Md5Hash))}/{name}", packed);
        }
    }

    public MemoryStorageFile? Find(string path) => byPath.GetValueOrDefault(path);

    public StorageFileHolder List(string baseAddress) => new()
    {
        Files =
        {
            byPath.Select((entry, index) => new StorageFile
            {
                Id = index + 1,
                Url = baseAddress.TrimEnd('/') + entry.Key,
                Version = entry.Value.Version.ToString(),
                Filename = entry.Value.Filename,
                Md5Hash = entry.Value.Md5Hash,
                Created = entry.Value.Created.ToTimestamp(),
                Updated = entry.Value.Updated.ToTimestamp(),
                Size = (int)entry.Value.Size,
                Compressed = true,
            }),
        },
    };

    // Compresses a file, because new players on slow connections wait longest for the downloads of game files. Each file is compressed only
    // once, at startup.
    private static MemoryStorageFile Pack(MemoryStorageFile file)
    {
        using var packed = new MemoryStream();
        Gzip.Compress(file.ReadBytes(), packed);
        return new(file.Filename, packed.ToArray()) { Version = file.Version, Created = file.Created, Updated = file.Updated };
    }
}

using System.Reflection;
using System.Security.Cryptography;
using System.Text;
using Zelkor.ZelkorLib.Data.Storage;

namespace Brassfold.Cinderlot.Lib.Storage;

/// <summary>
/// The checksum that the build saves beside valid game files, so that a host does not validate them at every start. It applies only to
/// exactly these files and validation rules.
/// </summary>
public static class Seal
{
    public const string FileName = "Checked.seal";

    private static readonly Assembly[] Rules = [typeof(Stuff).Assembly, typeof(ICreatureConstants).Assembly];

    public static string Calculate(IEnumerable<MemoryStorageFile> files)
    {
        using var digest = IncrementalHash.CreateHash(HashAlgorithmName.SHA256);
        foreach (Assembly assembly in Rules) digest.AppendData(assembly.ManifestModule.ModuleVersionId.ToByteArray());
        foreach (MemoryStorageFile file in files.OrderBy(file => file.Filename, StringComparer.Ordinal))
        {
            if (file.Filename == FileName) continue;

            digest.AppendData(Encoding.UTF8.GetBytes($"{file.Filename}/{file.Size}/"));
            digest.AppendData(file.Content.Span);
        }

        return Convert.ToHexStringLower(digest.GetHashAndReset());
    }

    public static bool IsValid(IStorage storage) =>
        storage is MemoryStorage { Files: var files }
        && files.TryGetValue(FileName, out MemoryStorageFile? seal)
        && seal.ReadString() == Calculate(files.Values);
}

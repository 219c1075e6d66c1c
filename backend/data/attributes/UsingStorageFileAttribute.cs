namespace Zelkor.ZelkorLib.Data.Attributes;

/// <summary>Names a data file that the assembly expects in the host's storage.</summary>
[AttributeUsage(AttributeTargets.Assembly, AllowMultiple = true)]
public sealed class UsingStorageFileAttribute(string filename, bool onlyExactVersion = false) : Attribute
{
    public string Filename { get; } = filename;

    /// <summary>Whether the version of the file must be equal to the data version of the assembly.</summary>
    /// <remarks>Part of the public API. The game itself does not use it.</remarks>
    public bool OnlyExactVersion { get; } = onlyExactVersion;
}

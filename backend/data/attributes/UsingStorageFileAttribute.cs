namespace Zelkor.ZelkorLib.Data.Attributes;

/// <summary>Tells the host of a data file that the assembly expects in its storage.</summary>
[AttributeUsage(AttributeTargets.Assembly, AllowMultiple = true)]
public sealed class UsingStorageFileAttribute(string filename, bool onlyExactVersion = false) : Attribute
{
    public string Filename { get; } = filename;

    /// <remarks>Promised to callers; the game itself does not use it.</remarks>
    public bool OnlyExactVersion { get; } = onlyExactVersion;
}

namespace Zelkor.ZelkorLib.Data.Attributes;

/// <summary>Tells the host of a data file that the assembly expects in its storage.</summary>
[AttributeUsage(AttributeTargets.Assembly, AllowMultiple = true)]
public sealed class UsingStorageFileAttribute(string filename, bool onlyExactVersion = false) : Attribute
{
    public string Filename { get; } = filename;

    public bool OnlyExactVersion { get; } = onlyExactVersion;
}
